// Assets against a content host on this machine that serves the world's art.
#include <gtest/gtest.h>
#include <httplib.h>

#include <chrono>
#include <thread>

#include "model/assets/AssetLoader.h"
#include "model/platform/AppInfo.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/time/Timer.h"
#include "ui/assets/ClipAsset.h"
#include "ui/assets/ImageAsset.h"

namespace {

using namespace std::chrono_literals;

struct AssetTest : testing::Test {
    AssetTest() {
        server.set_mount_point("/", packageFolder().parent_path() / "content");
        // One request for each connection, so no idle connection is kept open for the server to
        // wait on when it stops.
        server.set_keep_alive_max_count(1);
        // The logger runs on a thread of the server, hence the lock around the list.
        server.set_logger([this](const httplib::Request& request, const httplib::Response&) {
            const std::lock_guard lock(mutex);
            requests.push_back(request.path);
        });
        // The system picks a free port. Binding happens before the thread starts, so the port is
        // known for the content address and early connections can already queue.
        const int port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        AppInfo::init({{"contentUrl", "http://127.0.0.1:" + std::to_string(port) + "/"}}, "");
        // What earlier tests have asked for without waiting.
        load();
        // Leftovers have been fetched by now. Clearing here, and setting the log sink afterwards,
        // lets each test count just its own requests and messages.
        requests.clear();
        setLogSink([this](const std::string& line) { log.push_back(line); });
    }
    ~AssetTest() override {
        // The sink captures this fixture, so it has to go before the members do. Further down,
        // stop makes listen_after_bind return; without it join would wait for ever.
        setLogSink(nullptr);
        AssetLoader::clearCache();
        AppInfo::clear();
        server.stop();
        thread.join();
    }

    void load() {
        // Nothing else drives timers and requests here, so the loop runs them by hand until no
        // request is under way and untilNext is negative, which means no timer is waiting. The
        // deadline turns a hang into a failure.
        for (auto end = std::chrono::steady_clock::now() + 10s; Http::busy() || Timers::untilNext() >= 0;) {
            ASSERT_LT(std::chrono::steady_clock::now(), end);
            Timers::run();
            Http::run();
            std::this_thread::sleep_for(1ms);
        }
    }

    httplib::Server server;
    std::mutex mutex;
    std::thread thread;
    std::vector<std::string> requests, log;
};

struct Listener : Object {
    void onComplete(const Event& event) { order.push_back(event.target()); }
    std::vector<EventDispatcher*> order;
};

TEST_F(AssetTest, AFileIsFetchedOnceForAllThatShowIt) {
    const Ref<Listener> listener = make<Listener>();
    const Ref<Asset> first = AssetLoader::getAsset("assets/material/icon/wood.png", {.loadLocal = true});
    const Ref<Asset> second = AssetLoader::getAsset("assets/material/icon/wood.png", {.center = true, .scale = 3});
    // Listeners are added in the opposite order to the requests. The expected order, first then
    // second, therefore follows the asking and not the listening.
    for (const Ref<Asset>& asset : {second, first}) {
        EXPECT_FALSE(asset->loaded());
        asset->addEventListener(Event::COMPLETE, listener.get(), &Listener::onComplete);
    }
    load();
    EXPECT_EQ(listener->order, (std::vector<EventDispatcher*>{first.get(), second.get()}));
    const Rectangle area = first->bounds();
    ASSERT_GT(area.width, 0);
    // Centring moves the scaled picture back by half its size: art 40 wide becomes 120 wide and
    // starts at -60, which is -1.5 times 40.
    EXPECT_EQ(second->bounds(), Rectangle(-1.5 * area.width, -1.5 * area.height, 3 * area.width, 3 * area.height));

    // The file is in the cache, so this asset is complete without a call to load. Three assets
    // have cost one request.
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
    // This file exists but has no such part. That must end like a missing file: complete, with no
    // object.
    const Ref<Asset> part = AssetLoader::getAsset("assets/dungeon/ruins.clp", {.definition = "Cellar"});
    const Ref<Asset> nothing = AssetLoader::getAsset("");
    EXPECT_TRUE(nothing->loaded());
    load();
    for (const Ref<Asset>& asset : {picture, clip, part, nothing}) {
        EXPECT_TRUE(asset->loaded());
        EXPECT_EQ(asset->object(), nullptr);
    }
    // A failure is remembered, so asking again is answered at once. The log below still has one
    // line for each missing file, and none for the missing part or the empty path.
    EXPECT_TRUE(AssetLoader::getAsset("assets/npc/nobody.png")->loaded());
    // Answers come in any order.
    std::ranges::sort(log);
    EXPECT_EQ(log, (std::vector<std::string>{"ERROR: Couldn't load image url assets/npc/nobody.clp",
                                             "ERROR: Couldn't load image url assets/npc/nobody.png"}));
}

TEST_F(AssetTest, AClipShowsOneOfItsPartsOrAll) {
    const char* path = "assets/dungeon/ruins.clp";
    const Ref<ClipAsset> whole = AssetLoader::getClipAsset(path);
    const Ref<ClipAsset> corner = AssetLoader::getClipAsset(path, {.scale = 2, .definition = "Corner"});
    load();
    // Asked for after the load, so it is ready at once. Its scale is 1 against 2 for corner, hence
    // the doubled width.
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
    // Each path is different, so none can share a request. The assets complete whether or not the
    // files exist, and the count shows that none was dropped or asked for twice.
    for (int i = 0; i < 120; ++i)
        assets.push_back(AssetLoader::getAsset("assets/" + std::to_string(i) + ".png"));
    load();
    for (const Ref<Asset>& asset : assets)
        EXPECT_TRUE(asset->loaded());
    EXPECT_EQ(requests.size(), 120u);
}

}  // namespace
