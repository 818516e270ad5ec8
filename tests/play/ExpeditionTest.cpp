// The guild expedition: its map, its nodes, and the way back after a run.

#include "DungeonPlay.h"
#include "Steps.h"
#include "model/character/Counter.h"
#include "model/language/ErrorMessage.h"
#include "server/ErrorCode.h"
#include "server/GvEConstants.h"
#include "ui/event/EventOpeners.h"
#include "ui/gve/GvEEventZoneNode.h"
#include "ui/gve/GvEEventZoneNodeWindow.h"

namespace {

// Nodes are found by the id of their row and not by position, since a hidden node would shift the
// count. The first call makes sure that the map shows nodes before they are searched. Look a node
// up again after the map was reopened instead of keeping the reference.
GvEEventZoneNode& expeditionNode(Player& player, int id) {
    player.get("GvEEventZoneWindow/GvEEventZoneNode");
    return player.which<GvEEventZoneNode>([id](const GvEEventZoneNode& node) { return node.row->id == id; });
}

TEST(Expedition, ARunCompletesItsNodeOpensTheNextAndReturnsThere) {
    TownPlayer player;
    showGvEWindow();
    // The button is enabled only after a while, and a press before that would do nothing.
    ASSERT_TRUE(player.until([&] { return player.get("GvEEventWindow/playBtn").mouseEnabled(); }));
    player.press("GvEEventWindow/playBtn");
    EXPECT_FALSE(expeditionNode(player, 2).unlocked());
    EXPECT_EQ(player.count("GvEEventZoneNode"), 5) << "one is hidden";

    player.press(expeditionNode(player, 1).asset());
    pickOption(player, "GvEEventZoneNodeWindow/difficulty", "5");
    pickOption(player, "GvEEventZoneNodeWindow/cost", "2");
    // Taken after the cost is chosen and before entering, so it shows both that "no" spends
    // nothing and that "yes" spends exactly the 2 chosen.
    const int badges = me().badges->value();
    player.press("GvEEventZoneNodeWindow/enterBtn");
    player.press("TeamWindow/acceptBtn");
    answer(player, "noBtn");
    EXPECT_EQ(me().badges->value(), badges);
    // Declining the question leaves the team window open, so the same button can be pressed again.
    player.press("TeamWindow/acceptBtn");
    answer(player, "yesBtn");
    awaitRun(player);
    EXPECT_EQ(me().badges->value(), badges - 2);
    letAutoPilotPlay(player);
    player.press("ItemListWindow/closeBtn");

    ASSERT_TRUE(player.see("GvEEventZoneNodeWindow"));
    EXPECT_TRUE(player.reads("300 / 300"));
    EXPECT_EQ(player.text("GvEEventZoneNodeWindow/difficulty"), "5");
    // The remembered node is reset to -1 once it has led back here. Were it kept, the node's
    // window would open again after being closed.
    EXPECT_EQ(mine<RecentGvENode>().nodeID, -1);
    player.press("GvEEventZoneNodeWindow/closeBtn");
    ASSERT_TRUE(player.gone("GvEEventZoneNodeWindow"));
    EXPECT_FALSE(player.see("GvEEventZoneNodeWindow", 2)) << "it opens by itself only once";
    EXPECT_TRUE(expeditionNode(player, 2).enabled());
    EXPECT_EQ(player.count("GvEEventZoneNode"), 6);

    player.press("GvEEventZoneWindow/closeBtn");
    player.press("GvEEventWindow/guildBG");
    // The 300 points of the finished node are also the member's score on the guild's board.
    EXPECT_EQ(player.text("LeaderboardTile[Maren]/valueTxt"), "300");
    EXPECT_EQ(player.text("LeaderboardTile[Maren]/rankTxt"), player.text("ownRankTxt"));
    EXPECT_EQ(player.count("LeaderboardTile[Ysolt]"), 0) << "of another guild";
}

TEST(Expedition, TheWayBackEndsAtTheMapIfItsProgressIsRefusedOrTheNodeIsLocked) {
    TownPlayer player;
    player.refuse(GvECommand::EVENT_ZONE_DATA, ErrorCode::EVENT_NOT_ACTIVE);
    // Node 2 is asked for because it is still locked as long as node 1 hasn't been completed.
    showGvEWindow(2);
    answer(player, "closeBtn");
    EXPECT_FALSE(DialogManager::isLoading());
    EXPECT_EQ(player.count("GvEEventZoneNode"), 0);

    // Lifts the refusal, so that from here on the progress is lost instead of refused.
    player.command("clear");
    player.drop(GvECommand::EVENT_ZONE_DATA);
    player.step(10);
    player.press("GvEEventZoneWindow/refreshBtn");
    player.command("clear");
    waitLong(player, 31);
    // This time the progress arrives after the lost question has run out. The map shows its nodes,
    // but the window of the locked node 2 stays shut.
    ASSERT_TRUE(player.see("GvEEventZoneNode"));
    EXPECT_FALSE(player.see("GvEEventZoneNodeWindow", 1));
}

TEST(Expedition, ANodeSharesItsBonusAndIsNotEnteredOnceTheEventIsOver) {
    TownPlayer player;
    player.command("event gve end 20s");
    player.restart();
    player.enterTown();
    showGvEWindow(1);
    pickOption(player, "GvEEventZoneNodeWindow/cost", "2");
    player.press("GvEEventZoneNodeWindow/closeBtn");
    player.press("GvEEventZoneWindow/closeBtn");
    // The cost was picked in the node's window, yet the event's own window shows it too, so both
    // read one stored choice.
    EXPECT_EQ(player.text("GvEEventWindow/cost"), "2");

    player.press("GvEEventWindow/playBtn");
    player.press(expeditionNode(player, 1).asset());
    player.press("GvEEventZoneNodeWindow/enterBtn");
    // The event's 20 seconds run out while the team window is open, so the accept button is
    // pressed after the end.
    player.step(20);
    // With the command dropped the world can't answer, so the message read below must come from
    // the client's own check.
    player.drop(GvECommand::EVENT_ENTER);
    player.press("TeamWindow/acceptBtn");
    EXPECT_TRUE(player.reads(ErrorCode::getErrorMessage(ErrorCode::EVENT_NOT_ACTIVE)));
}

}  // namespace
