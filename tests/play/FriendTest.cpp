// The list of friends, their requests, and finding new ones.
#include "Steps.h"
#include "model/character/Character.h"
#include "model/user/UserData.h"
#include "model/utility/SaveState.h"
#include "tests/play/Town.h"
#include "ui/friend/FriendActions.h"
#include "ui/friend/FriendOpeners.h"

namespace {

TEST(FriendPlay, RequestsAreSortedAnsweredAndTheirWindowLeavesWithTheLast) {
    TownPlayer player;
    showFriendWindow();
    player.command("befriend Ysolt me");
    player.command("befriend Pippa me");
    EXPECT_TRUE(player.text("FriendRequestViewTile").starts_with("3"));
    player.press("FriendRequestViewTile");
    pickOption(player, "sortDropdown", "Level");
    EXPECT_EQ(player.text("RequestTile[0]/nameTxt"), "Ysolt");
    EXPECT_EQ(player.text("RequestTile[2]/nameTxt"), "Pippa");
    EXPECT_EQ(saveState().getFriendRequestSort(me().id()), 1);

    player.press("RequestTile[Ysolt]/acceptBtn");
    ASSERT_TRUE(player.until([&] { return player.count("RequestTile") == 2; }));
    player.press("declineAllBtn");
    ASSERT_TRUE(player.gone("FriendRequestWindow"));
    EXPECT_FALSE(player.sees("FriendRequestViewTile"));
    EXPECT_EQ(player.text("FriendWindow/countTxt"), "3/50");
    EXPECT_EQ(player.text("FriendTile[2]/nameTxt"), "[LAMP] Odo") << "who is offline stands last";
}

TEST(FriendPlay, FriendsAreFoundByNameAndAmongTheSuggestions) {
    TownPlayer player;
    showFriendWindow();
    player.press("FriendWindow/inviteBtn");
    player.type("InviteByNameWindow/inputTxt", "corin");
    player.key(SDLK_RETURN);
    player.press("DialogWindow/closeBtn");
    player.press("InviteByNameWindow/closeBtn");
    EXPECT_TRUE(player.see("FriendTile[Corin]"));

    player.press("suggestBtn");
    player.press("CharacterSelectTile[Tansy]/onlineSelectBtn");
    player.step(1);
    EXPECT_FALSE(player.sees("DialogWindow"));
    EXPECT_FALSE(player.get("CharacterSelectTile[Tansy]/onlineSelectBtn").mouseEnabled());
    player.press("FriendRecommendWindow/closeBtn");
    EXPECT_TRUE(player.see("FriendTile[Tansy]"));

    CharacterData& nameless = *me().friends.all().back()->characterData();
    nameless.name = "";
    nameless.guildInfo.initials = "LAMP";
    doFriendRemoveConfirm(nameless.charID);
    EXPECT_EQ(player.text("DialogWindow/descTxt"), "Take [LAMP] ??? off your list of friends?");
}

}  // namespace
