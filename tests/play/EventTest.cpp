// The window that all timed events share, played through the rift, the gauntlet and the fishing contest.

#include "Steps.h"
#include "dalcs/BaseDALC.h"
#include "localworld/game/Room.h"
#include "localworld/game/TimedEvent.h"
#include "model/character/Analytics.h"
#include "model/character/Counter.h"
#include "model/language/LanguageLink.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "server/EventConstants.h"
#include "server/FishingConstants.h"
#include "server/InstanceAction.h"
#include "server/RunConstants.h"
#include "tests/play/DungeonPlay.h"
#include "tests/play/Town.h"
#include "ui/event/DifficultyDropdown.h"
#include "ui/event/EventOpeners.h"
#include "ui/fishing/FishingOpeners.h"

namespace {

using world::TimedEvent;

// Treats a filled difficulty field as the sign that the standing has arrived. A failed ASSERT in
// here leaves only this helper, so the calling test still runs on.
void awaitStanding(Player& player) {
    ASSERT_TRUE(player.until([&] { return !player.text("difficulty").empty(); }));
}

// The rank and the two values.
std::string shownStanding(Player& player, const std::string& window) {
    // Each text is looked up inside the named window, because other open windows may have parts of
    // the same name. Without points the result is "- - -"; after a run at difficulty 6 it ends in
    // " 6 100".
    const auto text = [&](const char* name) { return player.get<Sprite>(window).part<TextField>(name).text(); };
    return text("rankTxt") + " " + text("valueTxt") + " " + text("altTxt");
}

// The texts of the marked brackets.
std::string markedRewards(Player& player) {
    // The texts are joined without a separator, so an expected value such as "Rank\n1" also proves
    // that no second bracket with a text is marked. No tiles and no marked tiles both give an
    // empty string.
    std::string marked;
    for (int row = 0; row < player.count("EventRewardsTile"); ++row)
        if (const std::string tile = "EventRewardsTile[" + std::to_string(row) + "]";
            player.sees(tile + "/activeBorder"))
            marked += player.text(tile + "/rewardTxt");
    return marked;
}

TEST(EventPlay, ARiftRunCostsAndScoresByItsBonusAndReturnsToTheWindow) {
    TownPlayer player;
    // Both counters are noted before the run, so the later checks measure differences and don't
    // depend on what the prepared character starts with.
    const int tokens = me().tokens->value(), played = myAnalytics().getValue(Analytics::DUNGEONS_PLAYED);
    saveState().setDialogSeen(me().id(), "oldwick");
    town::use(InstanceObjectRef::OBJECT_TYPE_RIFTS);
    ASSERT_TRUE(player.see("RiftEventWindow", 30));
    awaitStanding(player);
    EXPECT_EQ(shownStanding(player, "RiftEventWindow"), "- - -");
    EXPECT_EQ(player.text("difficulty"), "14") << "two below the highest, before the first points";
    // Two different numbers are chosen so that they can be told apart later: 6 must turn up in the
    // standing and 2 in the tokens spent.
    pickOption(player, "difficulty", "6");
    pickOption(player, "cost", "2");
    player.press("playBtn");
    player.press("TeamWindow/acceptBtn");
    awaitRun(player);
    EXPECT_EQ(me().tokens->value(), tokens - 2);
    EXPECT_EQ(myAnalytics().getValue(Analytics::DUNGEONS_PLAYED), played + 1);

    letAutoPilotPlay(player);
    player.press("ItemListWindow/closeBtn");
    ASSERT_TRUE(player.see("RiftEventWindow"));
    awaitStanding(player);
    // The rank is left out of the comparison. The leading space matters: without it a difficulty
    // of 16 would also pass as 6.
    EXPECT_TRUE(shownStanding(player, "RiftEventWindow").ends_with(" 6 100"));
    EXPECT_EQ(player.text("difficulty") + " " + player.text("cost"), "6 2") << "both choices are kept";
    // The bonus chosen for the rift must not be stored as the choice for the gauntlet, which still
    // has none.
    EXPECT_EQ(saveState().getGauntletEventBonus(me().id()), -1);
}

TEST(EventPlay, TheGauntletChecksItsCostAndTakesTheCountersFromARefusal) {
    // Two tokens lie between the costs tried below: 5 is too much and is stopped before the team
    // window, while 1 passes.
    TownPlayer player({.prepare = [](world::Player& veteran) { veteran.put(wire::CHARACTER_TOKENS, 2); }});
    showGauntletWindow();
    awaitStanding(player);
    pickOption(player, "cost", "5");
    player.press("playBtn");
    EXPECT_NE(player.text("DialogWindow").find("tokens"), std::string::npos);
    EXPECT_FALSE(player.sees("TeamWindow"));
    answer(player, "noBtn");
    pickOption(player, "cost", "1");

    // The world refuses, and a refusal with counters stands in for its reply.
    player.character().put(wire::CHARACTER_TOKENS, 0);
    // The client still counts 2 tokens, so a cost of 1 gets past its own check although the
    // world's character has none. Dropping the command keeps the client loading until the pushed
    // message takes the place of the reply.
    player.drop({GAUNTLET_DALC, RunCommand::EVENT_ENTER});
    player.press("playBtn");
    player.press("TeamWindow/acceptBtn");
    ASSERT_TRUE(player.until(DialogManager::isLoading));
    // The drop is lifted first, since the pushed message carries the same command.
    player.command("clear");
    player.push({GAUNTLET_DALC, RunCommand::EVENT_ENTER},
                Message().put(wire::ERROR_CODE, ErrorCode::INVALID_DIFFICULTY).put(wire::CHARACTER_TOKENS, 1));
    answer(player, "closeBtn");
    // The 1 can only come from the refusal: the client had 2 before and the world's character has
    // 0.
    EXPECT_EQ(me().tokens->value(), 1);
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST(EventPlay, AWonGauntletOpensTheNextDifficulty) {
    // The test depends on a win that nobody plays by hand, hence the raised power here and the
    // autopilot set before the run starts.
    TownPlayer player({.prepare = [](world::Player& veteran) { veteran.put(wire::CHARACTER_POWER, 5000); }});
    const int played = myAnalytics().getValue(Analytics::DUNGEONS_PLAYED);
    showGauntletWindow();
    awaitStanding(player);
    pickOption(player, "difficulty", "16");
    me().setAutoPilot(true);
    player.press("playBtn");
    player.press("TeamWindow/acceptBtn");
    ASSERT_TRUE(player.see("Battle"));
    ASSERT_TRUE(player.see("GauntletEventWindow", 300));
    awaitStanding(player);
    EXPECT_TRUE(shownStanding(player, "GauntletEventWindow").ends_with(" 16 100"));
    // Unlike a rift run, which raises this counter by one, a gauntlet run leaves it as it was.
    EXPECT_EQ(myAnalytics().getValue(Analytics::DUNGEONS_PLAYED), played);
    player.press("difficulty");
    // Difficulty 16 has been won, so the list now reaches one further and has 17 entries.
    EXPECT_EQ(player.count("DropdownTile"), 17);
}

TEST(EventPlay, AnEventEndsInItsOpenWindowAndPaysTheMarkedBracketsOnce) {
    TownPlayer player;
    player.command("score me 2 150 99");
    // The score and the end are both set before the restart, so that the new session starts with
    // them in place.
    player.command("event rift end 30s");
    player.restart();
    player.enterTown();
    showRiftWindow();
    awaitStanding(player);
    EXPECT_EQ(player.text("RiftEventWindow/rankTxt"), "1");
    player.press("rewardsBtn");
    // The result isn't needed. The call makes sure that a tile exists, because without tiles
    // markedRewards returns an empty string, just as if nothing were marked.
    player.get("EventRewardsTile");
    EXPECT_EQ(markedRewards(player), "Rank\n1");
    player.press("pointsBtn");
    EXPECT_EQ(markedRewards(player), "100\nPoints");
    pickOption(player, "EventRewardsWindow/events", "First tear");
    EXPECT_EQ(markedRewards(player), "") << "that event is over";
    player.key(SDLK_ESCAPE);

    // The limit of 31 seconds covers the 30 that the event was given, so the end is met while the
    // window is open.
    ASSERT_TRUE(player.see("lootBtn", 31));
    EXPECT_FALSE(player.sees("playBtn"));
    EXPECT_EQ(player.text("eventTxt"), lang::EVENT_BLANK());
    // Time and rank each show a single dash once the event is over, which joined make "--".
    EXPECT_EQ(player.text("RiftEventWindow/timeTxt") + player.text("RiftEventWindow/rankTxt"), "--");
    // Noted just before the claim, so that the difference of 100 is the payment alone. The same
    // number serves again after the restart to show that nothing was paid twice.
    const int credits = me().credits();
    me().setRiftEventLootID(2);
    player.press("lootBtn");
    ASSERT_TRUE(player.see("ItemListWindow"));
    EXPECT_EQ(me().credits(), credits + 100);
    player.press("ItemListWindow/closeBtn");
    EXPECT_FALSE(player.sees("lootBtn"));
    player.press("RiftEventWindow/closeBtn");
    EXPECT_TRUE(town::staysQuiet(player)) << "the check chain does not ask for it again";

    // A fresh session takes its state from the world again, so the next checks test what was
    // stored there and not what the client remembers. An id of -1 means that no loot is waiting.
    player.restart();
    player.enterTown();
    EXPECT_EQ(me().riftEventLootID(), -1);
    EXPECT_EQ(me().credits(), credits + 100);
}

TEST(EventPlay, AStandingThatComesAfterTheEndIsDroppedAndAHugeDifficultyIsOffered) {
    TownPlayer player;
    player.command("event gauntlet end 20s");
    player.restart();
    player.enterTown();
    // With the reply held back, the window stays without a standing and its play button stays
    // disabled until the message is pushed by hand.
    player.drop({RIFT_DALC, RunCommand::EVENT_STATS});
    showRiftWindow();
    player.step(1);
    EXPECT_FALSE(player.get("playBtn").mouseEnabled());
    player.command("clear");
    player.push({RIFT_DALC, RunCommand::EVENT_STATS}, Message()
                                                          .put(wire::EVENT_RANK, 1234567)
                                                          .put(wire::EVENT_POINTS, 0)
                                                          .put(wire::EVENT_HIGHEST, 0)
                                                          .put(wire::EVENT_DIFFICULTY, 2147483647));
    // The offer is two below the highest, so 2147483647 gives 2147483645. The value is the largest
    // int, where one more would overflow.
    EXPECT_EQ(player.get<DifficultyDropdown>("difficulty").difficulty(), 2147483645);
    EXPECT_EQ(player.text("RiftEventWindow/rankTxt"), "1,234,567");
    DialogManager::clearDialogs({});

    player.drop({GAUNTLET_DALC, RunCommand::EVENT_STATS});
    showGauntletWindow();
    // The gauntlet ends 20 seconds after the command, so its window turns to the next event within
    // this limit, while the question for the standing is still open.
    ASSERT_TRUE(player.reads("begins in", 21));
    player.command("clear");
    player.push({GAUNTLET_DALC, RunCommand::EVENT_STATS}, Message()
                                                              .put(wire::EVENT_RANK, 1)
                                                              .put(wire::EVENT_POINTS, 500)
                                                              .put(wire::EVENT_HIGHEST, 9)
                                                              .put(wire::EVENT_DIFFICULTY, 10));
    // Had the late standing been accepted, its 10 would have led to an offer of 8. Zero shows that
    // it was dropped.
    EXPECT_EQ(player.get<DifficultyDropdown>("difficulty").difficulty(), 0);
}

TEST(EventPlay, AStandingWhoseAnswerWasLostIsAskedForOnceMoreAfterItsTime) {
    TownPlayer player;
    player.drop({RIFT_DALC, RunCommand::EVENT_STATS});
    showRiftWindow();
    waitLong(player, 15);
    player.command("clear");
    // Refreshing must not get round the open question: the drop is already lifted, so a second one
    // sent now would be answered and would enable the button.
    player.press("refreshBtn");
    player.step(1);
    EXPECT_FALSE(player.get("playBtn").mouseEnabled()) << "the first question still waits";
    // With the 15 seconds before and the step between, this makes about 31 since the first
    // question, enough for it to be given up and asked again.
    waitLong(player, 15);
    awaitStanding(player);
    EXPECT_TRUE(player.get("playBtn").mouseEnabled());
}

TEST(EventPlay, LootIsOfferedAlthoughTheAnswerBeforeTheEndWasLost) {
    TownPlayer player;
    player.command("score me 2 150 99");
    player.command("event rift end 20s");
    player.restart();
    player.enterTown();
    player.drop({RIFT_DALC, RunCommand::EVENT_LOOT_CHECK});
    showRiftWindow();
    // The step lets the loot check go out and get lost before the drop is lifted. The long wait
    // then outlasts both the event's end and the lost question.
    player.step(1);
    player.command("clear");
    waitLong(player, 31);
    EXPECT_TRUE(player.sees("lootBtn"));
}

TEST(EventPlay, CatchesScoreInTheContestWhoseWindowClaimsAllLootUnasked) {
    TownPlayer player;
    const TimedEvent contest = TimedEvent::running(player.world().game(), TimedEvent::FISHING);
    showFishingWindow();
    player.press("FishingWindow/playBtn");
    ASSERT_TRUE(player.see("InstanceFishingStartScreen", 60));
    player.character().give({{1, world::BAIT, 50}});
    // Requests go straight to the room, a cast and then a catch, without the screens. A catch
    // isn't certain, so this repeats until the contest has points, for at most as many casts as
    // there is bait.
    for (int cast = 0; cast < 50 && contest.scoreOf(player.character()).points == 0; ++cast)
        for (const auto action : {InstanceAction::FISHING_CAST, InstanceAction::FISHING_CATCH})
            player.character().room->onRequest(
                player.character(), Message().put(wire::ACTION_TYPE, int(action)).put(wire::FISHING_CHANCE_ID, 0));
    const int weight = contest.scoreOf(player.character()).highest;
    // Without a catch there would be no weight to compare, so the test stops here.
    ASSERT_GT(weight, 0);

    player.restart();
    player.enterTown();
    showFishingEventWindow();
    ASSERT_TRUE(player.until([&] { return player.text("FishingEventWindow/rankTxt") != "-"; }));
    EXPECT_EQ(player.text("valueLabelTxt"), lang::UI_WEIGHT());
    // The weight is kept in hundredths: 1234 is shown as the number 12.34.
    EXPECT_EQ(player.text("FishingEventWindow/valueTxt"), Util::numberText(weight / 100.0));

    // This puts loot of another contest beside that of the one just fished, so the window has two
    // claims to make. Each opens its own ItemListWindow, and afterwards the id is back at -1.
    player.character().put(wire::FISHING_EVENT_LOOT_ID, 1);
    player.command("event fishing end");
    EXPECT_FALSE(player.get("refreshBtn").mouseEnabled());
    ASSERT_TRUE(player.gone("refreshTxt", 11));
    player.press("refreshBtn");
    EXPECT_TRUE(player.until([&] { return player.count("ItemListWindow") == 2; }));
    EXPECT_EQ(player.character().get(wire::FISHING_EVENT_LOOT_ID), -1);
}

}  // namespace
