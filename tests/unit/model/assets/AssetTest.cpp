// How assets come, and what becomes of those that cannot.
#include "tests/unit/model/assets/AssetTest.h"

#include "model/assets/ClipAsset.h"
#include "model/assets/ImageAsset.h"

namespace {

struct Listener : Object {
    void onComplete(const Event& event) { order.push_back(event.target()); }
    std::vector<EventDispatcher*> order;
};

TEST_F(AssetTest, AFileIsFetchedOnceForAllThatShowIt) {
    const Ref<Listener> listener = make<Listener>();
    const Ref<Asset> first = AssetLoader::getAsset("assets/material/icon/wood.png", {.loadLocal = true});
    const Ref<Asset> second = AssetLoader::getAsset("assets/material/icon/wood.png", {.center = true, .scale = 3});
    for (const Ref<Asset>& asset : {second, first}) {
        EXPECT_FALSE(asset->loaded());
        asset->addEventListener(Event::COMPLETE, listener.get(), &Listener::onComplete);
    }
    load();
    EXPECT_EQ(listener->order, (std::vector<EventDispatcher*>{first.get(), second.get()}));
    const Rectangle area = first->bounds();
    ASSERT_GT(area.width, 0);
    EXPECT_EQ(second->bounds(), Rectangle(-1.5 * area.width, -1.5 * area.height, 3 * area.width, 3 * area.height));

    const Ref<Asset> third = AssetLoader::getAsset("assets/material/icon/wood.png");
    EXPECT_TRUE(third->loaded());
    EXPECT_EQ(third->bounds(), area);
    EXPECT_EQ(requests.size(), 1u);
    AssetLoader::clearCache();
    EXPECT_FALSE(AssetLoader::getAsset("assets/material/icon/wood.png")->loaded());
    load();
    EXPECT_EQ(requests.size(), 2u);
}

TEST_F(AssetTest, WhatCannotBeHadIsEmptyAndComplete) {
    const Ref<Asset> picture = AssetLoader::getAsset("assets/npc/nobody.png");
    const Ref<Asset> clip = AssetLoader::getAsset("assets/npc/nobody.clp");
    const Ref<Asset> part = AssetLoader::getAsset("assets/dungeon/ruins.clp", {.definition = "Cellar"});
    const Ref<Asset> nothing = AssetLoader::getAsset("");
    EXPECT_TRUE(nothing->loaded());
    load();
    for (const Ref<Asset>& asset : {picture, clip, part, nothing}) {
        EXPECT_TRUE(asset->loaded());
        EXPECT_EQ(asset->object(), nullptr);
    }
    EXPECT_TRUE(AssetLoader::getAsset("assets/npc/nobody.png")->loaded());
    // Answers come in any order.
    std::ranges::sort(log);
    EXPECT_EQ(log, (std::vector<std::string>{"ERROR: Couldn't load image url assets/npc/nobody.clp: Status 404",
                                             "ERROR: Couldn't load image url assets/npc/nobody.png: Status 404"}));
    EXPECT_EQ(requests.size(), 3u);
}

TEST_F(AssetTest, WhatFailedIsTriedAgain) {
    const char* path = "assets/material/icon/wood.png";
    int failures = 1;
    server.set_post_routing_handler([&](const httplib::Request&, httplib::Response& response) {
        if (failures-- > 0)
            response.status = 503;
    });
    const Ref<Asset> late = AssetLoader::getAsset(path);
    load();
    EXPECT_TRUE(late->object());

    AssetLoader::clearCache();
    failures = 2;
    const Ref<Asset> failed = AssetLoader::getAsset(path);
    load();
    EXPECT_TRUE(failed->loaded() && !failed->object());
    const Ref<Asset> asked = AssetLoader::getAsset(path);
    load();
    EXPECT_TRUE(asked->object());
}

TEST_F(AssetTest, AClipShowsOneOfItsPartsOrAll) {
    const char* path = "assets/dungeon/ruins.clp";
    const Ref<ClipAsset> whole = AssetLoader::getClipAsset(path);
    const Ref<ClipAsset> corner = AssetLoader::getClipAsset(path, {.scale = 2, .definition = "Corner"});
    load();
    const Ref<ClipAsset> standing = AssetLoader::getClipAsset(path, {.definition = "Corner", .animated = false});
    EXPECT_TRUE(standing->loaded());
    ASSERT_TRUE(whole->object() && corner->object());
    EXPECT_EQ(corner->object()->name(), "Corner");
    EXPECT_EQ(corner->bounds().width, 2 * standing->bounds().width);
    EXPECT_GE(whole->bounds().width, standing->bounds().width);
    EXPECT_TRUE(dynamic_cast<Clip&>(*corner->object()).playing());
    EXPECT_FALSE(dynamic_cast<Clip&>(*standing->object()).playing());
    EXPECT_EQ(requests.size(), 1u);
}

TEST_F(AssetTest, ManyFilesComeInTheirTurn) {
    std::vector<Ref<Asset>> assets;
    for (int i = 0; i < 120; ++i)
        assets.push_back(AssetLoader::getAsset("assets/" + std::to_string(i) + ".png"));
    load();
    for (const Ref<Asset>& asset : assets)
        EXPECT_TRUE(asset->loaded());
    EXPECT_EQ(requests.size(), 120u);
}

TEST_F(AssetTest, WhatNobodyShowsMakesRoom) {
    const char *shown = "assets/material/icon/wood.png", *unseen = "assets/material/icon/bar-gold.png";
    const auto inMemory = [](const char* path) { return AssetLoader::getAsset(path)->loaded(); };
    const Ref<Asset> asset = AssetLoader::getAsset(shown);
    AssetLoader::getAsset(unseen);
    load();
    Turn::end();
    EXPECT_TRUE(inMemory(unseen));
    const Ref<Picture> large = Picture::fromPixels({1, 1, std::vector<std::uint8_t>(300u << 20)});
    AssetLoader::getAsset("assets/material/icon/bar-silver.png");
    Turn::end();
    EXPECT_TRUE(inMemory(shown));
    EXPECT_FALSE(inMemory(unseen));
    load();
}

TEST_F(AssetTest, NoPathLeadsOutOfTheContent) {
    for (const char* path :
         {"assets/../../a.png", "../a.clp", "assets/%2e%2E/a.png", "assets\\..\\a.png", "a/..%2Fb"}) {
        const Ref<Asset> asset = AssetLoader::getAsset(path, {.loadLocal = true});
        load();
        EXPECT_TRUE(asset->loaded()) << path;
    }
    AssetLoader::getAsset("assets/well...png");
    load();
    EXPECT_EQ(requests, std::vector<std::string>{"/assets/well...png"});
}

}  // namespace
