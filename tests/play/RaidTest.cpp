// Raids: from the carousel into the run and back.
#include "DungeonPlay.h"
#include "model/character/Analytics.h"
#include "model/character/Counter.h"
#include "model/raid/RaidBook.h"
#include "server/CharacterConstants.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/dungeon/DungeonProgress.h"
#include "ui/promo/Carousel.h"

using namespace ServerConstants;

namespace {

// Pages count from 0, so raid 3 of the book is on page 2.
int raidPage(Player& player) {
    return player.get<Carousel>("RaidWindow/carousel").page();
}

TEST(RaidPlay, APartyClearsARaidAndReturnsToItsPage) {
    TownPlayer player({.prepare = [](world::Player& own) { own.put(CHARACTER_POWER, 2000); }});
    const int shards = me().shards->value();
    player.press("MenuInterfaceRaidTile");
    EXPECT_EQ(raidPage(player), 1) << "the last of those that are open";
    player.press("RaidWindow/rightBtn");
    // One step right of page 1 comes round to page 0, whose raid is then summoned; the half second
    // lets the carousel get there.
    player.step(0.5);
    player.press("RaidWindow/summonBtn");
    player.press("RaidDifficultyTile[DUSK]/selectBtn");
    player.press("TeamWindow/acceptBtn");

    const Ref<Dungeon> run = &awaitRun(player);
    EXPECT_EQ(run->party().entities().size(), 3u);
    // The run costs one shard, reckoned from the number read before the summons.
    EXPECT_EQ(me().shards->value(), shards - 1);
    letAutoPilotPlay(player);
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(raidPage(player), 0);
    EXPECT_EQ(player.character().get(CHARACTER_RAIDS_COMPLETED), 1);
}

TEST(RaidPlay, TheLastRaidOpensWithItsZoneAndPaysWhatItsRowNames) {
    TownPlayer player({.prepare = [](world::Player& own) {
        // Zone 3 with its twelve nodes done opens the third raid; in the test above, page 1 was
        // the last open one.
        own.put(CHARACTER_POWER, 20000).put(CHARACTER_STAMINA, 20000).put(CHARACTER_ZONE_COMPLETED, 3);
        for (int node = 1; node <= 12; ++node)
            own.completeNode(3, node, 0);
    }});
    const Ref<RaidRef> raid = RaidBook::lookup(3);
    // An empty list has no front(), so the test stops here if the row names no item.
    ASSERT_EQ(raid->items.size(), 1u);
    const ItemData& prize = raid->items.front();
    const int owned = me().getItemQty(*prize.itemRef);
    player.press("MenuInterfaceRaidTile");
    EXPECT_EQ(raidPage(player), 2);
    player.press("RaidWindow/summonBtn");
    player.press("RaidDifficultyTile/selectBtn");
    player.press("TeamWindow/acceptBtn");

    // The Ref keeps the run alive, as its rewards are read after the auto-pilot has ended it.
    const Ref<Dungeon> run = &awaitRun(player);
    letAutoPilotPlay(player);
    EXPECT_EQ(run->progress->rewards().size(), 6u) << "its item, three draws, and two for the bonus";
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(raidPage(player), 2);
    // At least, not exactly: a draw or the bonus may pay the same item again.
    EXPECT_GE(me().getItemQty(*prize.itemRef), owned + prize.qty);
}

TEST(RaidPlay, ARefusalLeavesTheChoiceOpenAndALoneRaidNeedsNoTeam) {
    // One shard is too few for NEW MOON but enough for DUSK, so one raid can be refused and then
    // played.
    TownPlayer player({.prepare = [](world::Player& own) { own.put(CHARACTER_SHARDS, 1); }});
    player.press("MenuInterfaceRaidTile");
    player.press("RaidWindow/summonBtn");
    player.press("RaidDifficultyTile[NEW MOON]/selectBtn");
    player.press("TeamWindow/acceptBtn");
    EXPECT_TRUE(player.reads("Get more?"));
    player.press("DialogWindow/noBtn");
    player.press("TeamWindow/closeBtn");
    // DUSK leads straight into the run here, with no TeamWindow between.
    player.press("RaidDifficultyTile[DUSK]/selectBtn");
    EXPECT_EQ(awaitRun(player).party().entities().size(), 1u);
    EXPECT_EQ(myAnalytics().getValue(Analytics::DUNGEONS_PLAYED), 1) << "the refusal does not count";
}

}  // namespace
