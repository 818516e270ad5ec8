// Raids: from the carousel into the run and back.
#include "DungeonPlay.h"
#include "model/character/Counter.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/promo/Carousel.h"

using namespace ServerConstants;

namespace {

int raidPage(Player& player) {
    return player.get<Carousel>("RaidWindow/carousel").page();
}

TEST(RaidPlay, APartyClearsARaidAndReturnsToItsPage) {
    TownPlayer player({.prepare = [](world::Player& own) { own.put(CHARACTER_POWER, 2000); }});
    const int shards = me().shards->value();
    player.press("MenuInterfaceRaidTile");
    EXPECT_EQ(raidPage(player), 1) << "the last of those that are open";
    player.press("RaidWindow/rightBtn");
    player.step(0.5);
    player.press("RaidWindow/summonBtn");
    player.press("RaidDifficultyTile[DUSK]/selectBtn");
    player.press("TeamWindow/acceptBtn");

    const Ref<Dungeon> run = &awaitRun(player);
    EXPECT_EQ(run->party().entities().size(), 3u);
    EXPECT_EQ(me().shards->value(), shards - 1);
    letAutoPilotPlay(player);
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(raidPage(player), 0);
    EXPECT_EQ(player.character().get(CHARACTER_RAIDS_COMPLETED), 1);
}

TEST(RaidPlay, ARefusalLeavesTheChoiceOpenAndALoneRaidNeedsNoTeam) {
    TownPlayer player({.prepare = [](world::Player& own) { own.put(CHARACTER_SHARDS, 1); }});
    player.press("MenuInterfaceRaidTile");
    player.press("RaidWindow/summonBtn");
    player.press("RaidDifficultyTile[NEW MOON]/selectBtn");
    player.press("TeamWindow/acceptBtn");
    EXPECT_TRUE(player.reads("Get more?"));
    player.press("DialogWindow/noBtn");
    player.press("TeamWindow/closeBtn");
    player.press("RaidDifficultyTile[DUSK]/selectBtn");
    EXPECT_EQ(awaitRun(player).party().entities().size(), 1u);
}

}  // namespace
