// The game's main road: a new player's way through the first land, with the guide and the stories on.

#include "Newcomer.h"
#include "server/CharacterConstants.h"
#include "tools/player/Script.h"

namespace {

constexpr int UPGRADED_SWORD = 101;
// Only a phone shows an item's tooltip with a button, and an ability's text under the finger.
constexpr int PHONE_STEPS[] = {Tutorial::ITEM_EQUIP_BUTTON, Tutorial::ITEM_PURCHASE_BUTTON,
                               Tutorial::ITEM_UPGRADE_BUTTON, Tutorial::ABILITY_DESCRIPTION_MOBILE};

// The world agrees with what the client has worked out for itself.
void expectAgreement(Player& player) {
    const world::Player& wick = player.character();
    EXPECT_EQ(me().gold(), wick.get(ServerConstants::CHARACTER_GOLD));
    EXPECT_EQ(me().level(), wick.get(ServerConstants::CHARACTER_LEVEL));
    EXPECT_EQ(me().points(), wick.get(ServerConstants::CHARACTER_POINTS));
}

class Guide : public testing::TestWithParam<int> {};

TEST_P(Guide, LeadsANewPlayerThroughFourNodes) {
    const bool phone = GetParam() == 1;
    Newcomer player(GetParam(), phone ? "zh" : "en");
    ASSERT_TRUE(player.playThrough(3)) << player.text("GameContainer");
    EXPECT_TRUE(me().autoPilot());
    ASSERT_TRUE(player.playThrough(4)) << player.text("GameContainer");
    EXPECT_EQ(player.defeats, 0);
    for (const auto& [completed, paths] : player.pathsLaid)
        EXPECT_EQ(paths, completed);

    using enum Tutorial::Step;
    for (int step : {ZONE_BUTTON, ZONE_NODE, ZONE_NODE_ENTER, DUNGEON_NODE, BATTLE_ABILITY_BASIC, ITEM_EQUIP_ICON,
                     LEVEL_UP, STAT_POWER, FAMILIAR_CAPTURE_FIRST, FAMILIAR_CAPTURE_SECOND, ITEM_ABILITY_UPGRADE_ICON,
                     ZONE_NODE_FAMILIAR, TEAM_SELECT_BUTTON, AUTO_PILOT_BUTTON, ZONE_NODE_PLAYERS})
        EXPECT_TRUE(Tutorial::getState(step)) << "step " << step;
    for (int step : PHONE_STEPS)
        EXPECT_EQ(Tutorial::getState(step), phone) << "step " << step;
    EXPECT_GE(me().level(), 3);
    EXPECT_GE(me().getFamiliarCount(), 2);

    EXPECT_EQ(player.character().get(ServerConstants::CHARACTER_EQUIPMENT)[0], UPGRADED_SWORD);
    expectAgreement(player);
}

INSTANTIATE_TEST_SUITE_P(Platforms, Guide, testing::Values(0, 1));

TEST(FirstLand, IsWonWithWhatItGivesAndShowsEveryStepOfTheGuide) {
    constexpr int RUNE_NODE = 7, LAST_NODE = 12, STEPS = 60, MOST_DEFEATS = 3;
    Newcomer player(0, "en");
    ASSERT_TRUE(player.playThrough(RUNE_NODE)) << player.text("GameContainer");
    expectAgreement(player);

    // He opens each feature; its questions he answers as everywhere.
    const std::vector<std::string> errands[] = {
        {"MenuInterfaceCraftTile"},
        {"use:mounts", "tradeBtn", "ItemTradeTile[0]/craftBtn"},
        {"use:enchants", "while:DialogPopup", "identifyBtn", "ItemListWindow/ItemIcon"},
        {"use:rune", "RunesWindow/slot0", "ItemListWindow/ItemIcon"}};
    for (const std::vector<std::string>& errand : errands) {
        for (const std::string& step : errand)
            script::take(player, step);
        ASSERT_TRUE(player.playThrough(RUNE_NODE)) << errand[0];
    }
    using namespace ServerConstants;
    const world::Player& wick = player.character();
    EXPECT_GT(wick.get(MOUNTS).get(MOUNT_EQUIPPED), 0);
    EXPECT_GT(wick.get(ENCHANTS).get(ENCHANT_SLOTS)[0], 0);
    EXPECT_GT(wick.get(RUNE_SLOTS)[0], 0);

    ASSERT_TRUE(player.playThrough(LAST_NODE)) << player.text("GameContainer");
    EXPECT_LE(player.defeats, MOST_DEFEATS);
    expectAgreement(player);

    // These two need a lost run, and a mount that is left in the bag.
    std::set<int> excused{Tutorial::ZONE_NODE_DEFEAT, Tutorial::MOUNT_SUMMON_BUTTON};
    excused.insert(std::begin(PHONE_STEPS), std::end(PHONE_STEPS));
    for (int step = 0; step < STEPS; ++step)
        EXPECT_TRUE(Tutorial::getState(step) || excused.contains(step)) << "step " << step;
}

}  // namespace
