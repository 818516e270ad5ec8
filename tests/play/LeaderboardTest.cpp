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
    player.drop(LeaderboardCommand::GET_LIST);
    pickOption(player, "Dropdown", "Most stars");
    pickOption(player, "Dropdown", "Strongest guilds");
    player.command("clear");
    Message board = Message()
                        .put(wire::LEADERBOARD_ID, 1)
                        .put(wire::LEADERBOARD_LIST, {Message()
                                                          .put(wire::LEADERBOARD_DATA_ID, 1)
                                                          .put(wire::LEADERBOARD_DATA_TYPE, 1)
                                                          .put(wire::LEADERBOARD_DATA_NAME, "Lamplighters")
                                                          .put(wire::LEADERBOARD_RANK, 1)
                                                          .put(wire::LEADERBOARD_VALUE, 1234567)});
    player.push(LeaderboardCommand::GET_LIST, board);
    EXPECT_EQ(player.count("LeaderboardTile"), 0);
    EXPECT_TRUE(player.sees("LeaderboardWindow/loadingIcon"));
    player.push(LeaderboardCommand::GET_LIST, board.put(wire::LEADERBOARD_ID, 2));
    EXPECT_EQ(player.text("LeaderboardTile/valueTxt"), "1,234,567");
    EXPECT_TRUE(player.sees("LeaderboardTile/highlightBorder"));

    player.refuse(LeaderboardCommand::GET_LIST, ErrorCode::EVENT_NOT_ACTIVE);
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

    player.drop(LeaderboardCommand::GET_EVENT);
    pickOption(player, "Dropdown", "The big one");
    EXPECT_EQ(player.text("LeaderboardTile[0]/valueTxt"), "123.45");
}

TEST(Leaderboard, ASilentServerIsReportedOnce) {
    TownPlayer player;
    player.drop(LeaderboardCommand::GET_EVENT);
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
