#include "Main.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/assets/ClipAsset.h"
#include "model/assets/ImageAsset.h"
#include "model/familiar/FamiliarBook.h"
#include "model/npc/NPCBook.h"
#include "runtime/display/Stage.h"
#include "runtime/net/Http.h"
#include "tests/unit/model/BookTest.h"
#include "ui/character/CharacterDisplay.h"

namespace {

struct AssetDisplayTest : BookTest {
    ~AssetDisplayTest() override {
        Http::clear();
        AssetLoader::clearCache();
    }
    static Ref<AssetDisplayRef> describe(const std::string& attributes, const std::string& children = "") {
        return AssetDisplayRef::fromXML(XMLDocument("<npc " + attributes + ">" + children + "</npc>").root(),
                                        AssetURL::NPC);
    }
};

TEST_F(AssetDisplayTest, ReadsWhatAThingLooksLike) {
    EXPECT_FALSE(describe(R"(asset="" definition="Head" scale="2")"));
    EXPECT_FALSE(describe(R"(itemID="3")"));
    const Ref<AssetDisplayRef> clip = describe(R"(asset="moth.clp" scale="2" point="4,-8" flipped="1" itemID="3")");
    EXPECT_EQ(clip->assetURL, "assets/npc/moth.clp");
    EXPECT_EQ(clip->point, Point(4, -8));
    const Ref<Asset> asset = clip->getAsset(false, 3);
    EXPECT_TRUE(dynamic_cast<ClipAsset*>(asset.get()));
    EXPECT_EQ(asset->scaleX(), -1);
    EXPECT_NE(clip->getAsset(), asset);

    const Ref<AssetDisplayRef> ahead = describe(R"(asset="moth.png")");
    ahead->loadAssets();
    EXPECT_TRUE(AssetLoader::assetIsCached("assets/npc/moth.png"));
    EXPECT_TRUE(dynamic_cast<ImageAsset*>(ahead->getAsset().get()));
}

TEST_F(AssetDisplayTest, ItemsStandForThemselves) {
    read<FamiliarBook>(R"(<familiar id="1" asset="owlet.clp"/> <familiar id="2" npc="MOTH"/> <familiar id="3"/>)");
    read<NPCBook>(R"(<npc link="moth" asset="moth.clp"/>)");
    const char* const files[] = {"assets/familiar/owlet.clp", "assets/npc/moth.clp"};
    for (int id : {1, 2}) {
        EXPECT_TRUE(describe("itemType='Familiar' itemID='" + std::to_string(id) + "'")->getAsset());
        EXPECT_TRUE(AssetLoader::assetIsCached(files[id - 1]));
    }
    EXPECT_FALSE(describe("itemType='familiar' itemID='3'")->getAsset());
    EXPECT_FALSE(describe("itemType='no such type' itemID='1' flipped='true'")->getAsset());
}

TEST_F(AssetDisplayTest, EquipmentMakesAFigure) {
    const Ref<Stage> stage = make<Stage>();
    const Ref<Main> root = make<Main>(stage.get());
    EXPECT_FALSE(describe("gender='M'", "<mount id='1'/>"));
    const Ref<Asset> figure = describe("gender='M' scale='2' flipped='1'", "<equipment id='7'/>")->getAsset(false, 3);
    EXPECT_TRUE(dynamic_cast<CharacterDisplay*>(figure.get()));
    EXPECT_EQ(figure->scaleX(), -6);
    EXPECT_TRUE(dynamic_cast<ImageAsset*>(describe("asset='moth.png'", "<equipment id='7'/>")->getAsset().get()));
}

}  // namespace
