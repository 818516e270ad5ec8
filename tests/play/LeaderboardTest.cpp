// The town's board, the rankings of events, and the statues of their leaders.

#include "Steps.h"
#include "Town.h"
#include "model/event/EventBook.h"
#include "model/language/ErrorMessage.h"
#include "server/ErrorCode.h"
#include "server/EventConstants.h"
#include "server/LeaderboardConstants.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/event/EventOpeners.h"
#include "ui/event/EventStatues.h"

namespace {

TEST(Leaderboard, ShowsTheBoardChosenLastAndOpensOtherPlayers) {
    TownPlayer player;
    town::use(InstanceObjectRef::OBJECT_TYPE_LEADERBOARD);
    ASSERT_TRUE(player.see("LeaderboardWindow/LeaderboardTile", 30));
    EXPECT_TRUE(player.sees("LeaderboardTile[Maren]/highlightBorder"));
    EXPECT_FALSE(player.get("LeaderboardTile[Maren]").mouseEnabled());
    player.press("LeaderboardTile[Ysolt]");
    player.press("CharacterProfileWindow/closeBtn");
    ASSERT_TRUE(player.gone("CharacterProfileWindow"));

    // The reply for the stars comes after the guilds have been chosen.
    player.command("drop 6.1");
    pickOption(player, "Dropdown", "Most stars");
    pickOption(player, "Dropdown", "Strongest guilds");
    player.command("clear");
    const std::string row = "lea4: [{lea5: 1, lea6: 1, lea7: \"Lamplighters\", lea2: 1, lea3: 1234567}]}";
    player.command("push 6 1 {lea0: 1, " + row);
    EXPECT_EQ(player.count("LeaderboardTile"), 0);
    EXPECT_TRUE(player.sees("LeaderboardWindow/loadingIcon"));
    player.command("push 6 1 {lea0: 2, " + row);
    EXPECT_EQ(player.text("LeaderboardTile/valueTxt"), "1,234,567");
    EXPECT_TRUE(player.sees("LeaderboardTile/highlightBorder"));

    player.command("refuse 6.1 " + std::to_string(ErrorCode::EVENT_NOT_ACTIVE));
    pickOption(player, "Dropdown", "Highest level");
    EXPECT_TRUE(player.reads(ErrorCode::getErrorMessage(ErrorCode::EVENT_NOT_ACTIVE)));
    EXPECT_FALSE(player.sees("LeaderboardWindow/loadingIcon"));
}

TEST(Leaderboard, AnEventShowsWhatItRanksByAndKeepsItsPages) {
    TownPlayer player;
    player.command("score me 6 70 12345");
    showEventLeaderboardWindow(EventRef::EVENT_TYPE_FISHING, -1);
    EXPECT_EQ(player.text("LeaderboardTile[Maren]/valueTxt"), "123.45");
    EXPECT_EQ(player.text("ownRankTxt") + " " + player.text("ownValueTxt"), "1 123.45");
    const std::string caption = player.text("valueHeadTxt");

    pickOption(player, "Dropdown", "Minnow days");
    ASSERT_TRUE(player.see("LeaderboardTile"));
    EXPECT_NE(player.text("valueHeadTxt"), caption);

    player.command("drop 6.2");
    pickOption(player, "Dropdown", "The big one");
    EXPECT_EQ(player.text("LeaderboardTile[0]/valueTxt"), "123.45");
}

TEST(Leaderboard, ASilentServerIsReportedOnce) {
    TownPlayer player;
    player.command("drop 6.2");
    showEventLeaderboardWindow(EventRef::EVENT_TYPE_FISHING, -1);
    for (const char* event : {"Minnow days", "The big one", "Minnow days"})
        pickOption(player, "Dropdown", event);
    waitLong(player, 40);
    EXPECT_EQ(player.count("DialogWindow"), 1);
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.gone("DialogWindow"));
    EXPECT_FALSE(player.sees("loadingIcon"));
}

TEST(Leaderboard, TheStatuesLeadToTheirOwnEvent) {
    TownPlayer player;
    town::use(InstanceObjectRef::OBJECT_TYPE_PVP_STATUES);
    ASSERT_TRUE(player.see("EventLeaderboardWindow", 30));
    player.press("EventLeaderboardWindow/closeBtn");
    ASSERT_TRUE(player.gone("EventLeaderboardWindow"));

    player.press(player.centreOf("EventStatues/CharacterDisplay[1]"));
    ASSERT_TRUE(player.see("EventLeaderboardWindow/LeaderboardTile"));
    EXPECT_EQ(player.text("EventLeaderboardWindow/Dropdown"), "Lantern season");
}

TEST(Leaderboard, AStatueKeepsItsPlaceWhenALeaderHasNoProfile) {
    TownPlayer player;
    const Message record = Message()
                               .put(ServerConstants::EVENT_ID, 1)
                               .put(ServerConstants::LEADERBOARD_LIST, {Message(), player.character().profile()});
    const std::optional<PreviousEventData> data = PreviousEventData::fromMessage(EventRef::EVENT_TYPE_PVP, record);
    ASSERT_TRUE(data);
    town::room().addChild(make<EventStatues>(data->leaders))->setName("pair");
    ASSERT_EQ(player.count("pair/CharacterDisplay"), 1);
    const DisplayObject& second = player.get("pair/CharacterDisplay");
    EXPECT_TRUE(second.x() < 0 && second.scaleX() < 0);

    EXPECT_FALSE(
        PreviousEventData::fromMessage(EventRef::EVENT_TYPE_PVP, Message(record).put(ServerConstants::EVENT_ID, 99)));
}

}  // namespace
