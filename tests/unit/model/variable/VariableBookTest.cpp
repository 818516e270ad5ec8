/*
 * Feeds short XML texts to the books and checks what the static getters of the variable book then
 * return. Materials are read first where variables or rewards name them by id, so that the ids can
 * be looked up. The cases cover the written forms, a book filled from an empty reader, and rewards
 * found by link or by type.
 */
#include "model/variable/VariableBook.h"

#include "../BookTest.h"
#include "model/material/MaterialBook.h"

namespace {

using VariableBookTest = BookTest;

TEST_F(VariableBookTest, ReadsEveryForm) {
    read<MaterialBook>("<material id='3'/>");
    read<VariableBook>(
        "<variables><energyMax> 40.9 </energyMax><shieldMult>0.5</shieldMult><raidVisible>FALSE</raidVisible>"
        "<shopQuantities>1,5,10</shopQuantities><battleDefaultBounds>1,2,3</battleDefaultBounds>"
        "<tutorialShopItem id='3' type='Material'/><pvpDuelTeamRules slots='5'/><characterBase power='9'/>"
        "<characterBase power='3'><modifier type='goldmult' value='1'/></characterBase>"
        "<worldChatChannels><channel id='1'/></worldChatChannels><worldChatChannels><channel "
        "id='2'/></worldChatChannels>"
        "<gameResolutions><resolution width='800' height='480'/><resolution width='1601' "
        "height='960'/></gameResolutions>"
        "<pvpDuelBattleBG>moor.png</pvpDuelBattleBG></variables>");
    // The fraction of 40.9 is dropped, not rounded up to 41.
    EXPECT_EQ(VariableBook::energyMax(), 40);
    EXPECT_EQ(VariableBook::shieldMult(), 0.5);
    EXPECT_FALSE(VariableBook::raidVisible());
    // This variable is not in the text, so true is its default.
    EXPECT_TRUE(VariableBook::brawlVisible());
    EXPECT_EQ(VariableBook::shopQuantities(), (std::vector{1, 5, 10}));
    EXPECT_FALSE(VariableBook::battleDefaultBounds());
    EXPECT_EQ(VariableBook::tutorialShopItem(), MaterialBook::lookup(3));
    EXPECT_EQ(VariableBook::pvpDuelTeamRules().size, 5);
    // The later of the two characterBase elements counts, so power is 3 and not 9; stamina stands
    // in neither and comes out as 1.
    EXPECT_EQ(VariableBook::characterBase().power, 3);
    EXPECT_EQ(VariableBook::characterBase().stamina, 1);
    EXPECT_EQ(VariableBook::characterBase().modifiers.size(), 1);
    // Here repeated elements add up instead of replacing each other: one channel comes from each
    // group.
    EXPECT_EQ(VariableBook::worldChatChannels().size(), 2);
    // 1601 is one wider than the given 1600, so the second resolution is left out although its
    // height fits.
    EXPECT_EQ(VariableBook::getGameResolutions({1600, 960}), (std::vector{Point(800, 480)}));
    EXPECT_EQ(VariableBook::pvpDuelBattleBG(), "assets/battle/moor.png");
}

TEST_F(VariableBookTest, IsSoundWithoutADocument) {
    VariableBook::init(XMLReader());
    EXPECT_EQ(VariableBook::energyMax(), 0);
    EXPECT_EQ(VariableBook::chatMuteSeconds(), std::vector{0});
    EXPECT_FALSE(VariableBook::pvpDuelBattleMusic());
    EXPECT_EQ(VariableBook::characterBase().power, 1);
    EXPECT_FALSE(VariableBook::fishingShopItem());
    // 60 is not in the list, which holds a single 0, yet the index returned is one that can be
    // used.
    EXPECT_EQ(VariableBook::getChatMuteSecondsIndex(60), 0);
    EXPECT_EQ(VariableBook::getChatMuteReason(-1), "");
}

TEST_F(VariableBookTest, FindsRewards) {
    read<MaterialBook>("<material id='3'/><material id='4' unique='true'/>");
    read<VariableBook>(
        "<variables><rewards><item link='old'/></rewards><rewards>"
        "<item link='Well' type='material' id='3'/><item link='oak' type='material' id='4' qty='2'/>"
        "<item link='gone' type='material' id='3' startDate='2001/01/01' endDate='2001/01/02'/>"
        "<item rewardType='Login' type='material' id='9'/></rewards></variables>");
    EXPECT_FALSE(VariableBook::getItemReward("old"));
    const auto rewards = VariableBook::getItemRewards("WELL,oak, well,gone");
    // WELL finds the link Well, so case does not matter, and the second well adds no fourth
    // reward.
    ASSERT_EQ(rewards.size(), 3);
    EXPECT_EQ(rewards[1]->itemData.qty, 2);
    TestPlayer player;
    // Both materials are among the player's items, but only 4 is unique, and only its reward is
    // barred by that.
    player.items = {{{ItemRef::ITEM_TYPE_MATERIAL, 3}, 0}, {{ItemRef::ITEM_TYPE_MATERIAL, 4}, 0}};
    LoggedInPlayer::setCurrent(&player);
    EXPECT_TRUE(rewards[0]->getAvailable());
    EXPECT_FALSE(rewards[1]->getAvailable());
    // Its period is long over, though its material is the same as in the available first reward.
    EXPECT_FALSE(rewards[2]->getAvailable());
    const auto login = VariableBook::getItemRewardsByType(ItemRewardRef::REWARD_TYPE_LOGIN);
    ASSERT_EQ(login.size(), 1);
    // The written id 9 names the material; the reward's own id is its place counted from zero,
    // after the three with links.
    EXPECT_EQ(login[0]->id, 3);
    // No material 9 was read, so the reward is kept and found by its type but cannot be given.
    EXPECT_FALSE(login[0]->getAvailable());
}

}  // namespace
