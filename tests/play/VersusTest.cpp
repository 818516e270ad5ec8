// The arena, the guild war and the invasion, from the entry to the standings after the battle.
#include "Steps.h"
#include "localworld/game/TimedEvent.h"
#include "model/character/Analytics.h"
#include "model/character/Counter.h"
#include "model/language/ErrorMessage.h"
#include "model/language/LanguageLink.h"
#include "model/user/UserData.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "server/CharacterConstants.h"
#include "server/GvGConstants.h"
#include "server/PvPConstants.h"
#include "tests/play/Town.h"
#include "ui/battle/Battle.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/event/EventOpeners.h"
#include "ui/event/EventTargetTile.h"
#include "ui/event/EventWindow.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/invasion/InvasionTierBar.h"
#include "ui/team/TeamWindow.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ListView.h"

namespace {

using world::TimedEvent;

// The veteran, strong enough to win every battle at once.
struct VersusPlay : testing::Test {
    // The member player has its own initializer and is built before this body runs, so me() can be
    // used here. With the autopilot on, the battles need no presses from the tests.
    VersusPlay() {
        saveState().setBattleSpeed(me().id(), 2);
        me().setAutoPilot(true);
    }

    // Waits until the dialog is gone, so that the next look for a DialogWindow cannot find this
    // one. A failed ASSERT leaves only this helper; the test itself goes on after it.
    void answer(const std::string& button) {
        player.press("DialogWindow/" + button);
        ASSERT_TRUE(player.gone("DialogWindow"));
    }
    // Accepts the team, and waits until the battle is over and the window has its standings again.
    void fightAndReturnTo(const std::string& window) {
        player.press("TeamWindow/acceptBtn");
        ASSERT_TRUE(player.see("Battle"));
        // The arena ends in a victory window that has to be closed by hand. For the other events
        // the long wait below covers the battle and the way back.
        if (window == "PvPEventWindow") {
            ASSERT_TRUE(player.see("VictoryWindow", 120));
            player.step(3);
            player.press("VictoryWindow/closeBtn");
        }
        ASSERT_TRUE(player.see(window, 300));
        player.step(1);
    }
    // Reads a shown number without its thousands separators: "1,234" gives 1234. A leading plus is
    // accepted, so "+20" gives 20, while a text that does not begin with a number makes stoi
    // throw.
    int number(const std::string& path) {
        std::string digits = player.text(path);
        std::erase(digits, ',');
        return std::stoi(digits);
    }
    // The value by which the open event ranks. The tile of the currency has a text of the same name.
    std::string value() { return DialogManager::find<EventWindow>()->part<TextField>("valueTxt").text(); }
    // Looks the event up in the world itself, so a test can hold the points kept there against
    // those the window shows.
    TimedEvent running(int type) { return TimedEvent::running(player.world().game(), type); }

    TownPlayer player{{.prepare = [](world::Player& veteran) {
        veteran.put(ServerConstants::CHARACTER_POWER, 5000).put(ServerConstants::CHARACTER_AGILITY, 500);
    }}};
};

TEST_F(VersusPlay, AnArenaWinScoresByItsBonusAndCanBeWatchedAgain) {
    // One point less than the entry at index 5. A win worth 20 must therefore carry the player
    // past that entry, which is what the check of the rank relies on.
    const int points = running(TimedEvent::PVP).players()[5].value - 1;
    running(TimedEvent::PVP).score(player.character(), points);
    const int tickets = me().tickets->value(), played = myAnalytics().getValue(Analytics::PVP_BATTLES_PLAYED);
    player.press("MenuInterfacePvPTile");
    // Two tickets are staked. The purse must fall by two, and the first tile offers 20 points for
    // a win against 40 for a loss.
    pickOption(player, "cost", "2");
    const int rank = number("rankTxt");
    player.press("playBtn");
    // Leads from the tile's id to the opponent in the world, whose points are noted before the
    // battle because the defeat must lower them.
    const world::Player& opponent =
        *player.world().game().find(player.get<EventTargetTile>("EventTargetTile[0]").charID);
    const int theirs = running(TimedEvent::PVP).scoreOf(opponent).points;
    EXPECT_EQ(me().tickets->value(), tickets - 2);
    EXPECT_EQ(player.text("EventTargetTile[0]/winTxt") + player.text("EventTargetTile[0]/loseTxt"), "+20-40");
    player.press("EventTargetTile[0]/fightBtn");
    fightAndReturnTo("PvPEventWindow");
    EXPECT_EQ(value(), std::to_string(points + 20));
    EXPECT_LT(number("rankTxt"), rank);
    EXPECT_LT(running(TimedEvent::PVP).scoreOf(opponent).points, theirs);
    EXPECT_EQ(myAnalytics().getValue(Analytics::PVP_BATTLES_PLAYED), played + 1);

    // Noted after the battle and before the replay: watching again may change neither the gold nor
    // the points.
    const int gold = me().gold();
    player.press("historyBtn");
    EXPECT_EQ(player.text("PvPEventHistoryTile/pointsTxt"), "+20");
    player.press("PvPEventHistoryTile[" + opponent.name() + "]");
    answer("yesBtn");
    EXPECT_TRUE(player.get<Battle>("Battle").replay);
    ASSERT_TRUE(player.reads(lang::BATTLE_REPLAY_COMPLETE(), 120));
    answer("closeBtn");
    ASSERT_TRUE(player.see("PvPEventWindow"));
    player.step(1);
    EXPECT_EQ(value(), std::to_string(points + 20));
    EXPECT_EQ(me().gold(), gold);

    // Now the player is the one attacked, and no team for defence was saved in this test. The six
    // entities are counted over both sides.
    player.command("attack Pippa me");
    player.press("historyBtn");
    player.press("PvPEventHistoryTile[0]");
    answer("yesBtn");
    EXPECT_TRUE(player.until([&] { return player.count("BattleEntity") == 6; }))
        << "without a saved team, that of the last attack defends";
}

TEST_F(VersusPlay, OpponentsAreSortedSurviveRefusalsAndAreLeftOnlyByFleeing) {
    const int tickets = me().tickets->value();
    showPvPWindow();
    player.press("playBtn");
    // The list begins in ascending order, with the weakest of its five at index 0. Pressing
    // statsBtn turns it round, so the strongest takes that place.
    const int weakest = number("EventTargetTile[0]/statsTxt"), strongest = number("EventTargetTile[4]/statsTxt");
    EXPECT_LT(weakest, strongest);
    player.press("statsBtn");
    EXPECT_EQ(number("EventTargetTile[0]/statsTxt"), strongest);
    // The order is remembered for the arena alone; the guild war has a setting of its own, which
    // must not change along with it.
    EXPECT_TRUE(saveState().getPvPEventSort(me().id()));
    EXPECT_FALSE(saveState().getGvGEventSort(me().id()));
    EXPECT_TRUE(findEventTarget(player.get<EventTargetTile>("EventTargetTile[0]").charID));

    // The refusal meets the request that the accept button sends. The battle must not be counted
    // as played, and the team window stays open so that it can be closed normally.
    player.world().faults().set("5.2", {Fault::REFUSE, ErrorCode::EVENT_NOT_ACTIVE});
    player.press("EventTargetTile[0]/fightBtn");
    player.press("TeamWindow/acceptBtn");
    answer("closeBtn");
    EXPECT_EQ(myAnalytics().getValue(Analytics::PVP_BATTLES_PLAYED), 0);
    player.press("TeamWindow/closeBtn");

    player.step(1);
    // Escape does not close the list but asks first, and "no" keeps it open.
    player.key(SDLK_ESCAPE);
    answer("noBtn");
    player.world().faults().set("5.1", {Fault::REFUSE, ErrorCode::EVENT_NOT_ACTIVE});
    // The refusal stays in force for both rounds. After the first the list remains, so that
    // fleeing can be tried again; after the second it closes although the world has refused once
    // more.
    for (const bool stays : {true, false}) {
        player.press("fleeBtn");
        player.press("DialogWindow/yesBtn");
        EXPECT_TRUE(player.reads(ErrorCode::getErrorMessage(ErrorCode::EVENT_NOT_ACTIVE)));
        answer("closeBtn");
        EXPECT_EQ(player.gone("EventTargetWindow", 1), !stays) << "the list has no other way out";
    }
    // Since both attempts to flee were refused, the world still holds the paid list. Playing again
    // costs nothing, which is why only one ticket is gone at the end. The delay makes the client
    // wait for its answers.
    player.world().faults().set("5.1", {Fault::DELAY, 1});
    player.press("playBtn");
    player.press("fleeBtn");
    answer("yesBtn");
    EXPECT_TRUE(player.gone("EventTargetWindow") && player.see("PvPEventWindow"));
    EXPECT_EQ(me().tickets->value(), tickets - 1);
}

TEST_F(VersusPlay, WithoutTheMoneyNothingIsAskedFor) {
    // With the enter commands dropped, a request sent in spite of the empty purse would get no
    // answer and show up in the check of isLoading() below.
    player.drop(PvPCommand::EVENT_ENTER);
    player.drop(GvGCommand::EVENT_ENTER);
    // The purse is a reference, so setting it to 0 empties the player's real counter. The shortage
    // is the number of the error whose message must appear.
    const struct {
        void (*open)();
        Counter& purse;
        int shortage;
    } EVENTS[] = {{showPvPWindow, *me().tickets, 23}, {showGvGWindow, *me().badges, 104}};
    for (const auto& event : EVENTS) {
        event.purse.setValue(0);
        event.open();
        // The button has to be enabled first, as a press before that would not get as far as the
        // check of the purse.
        ASSERT_TRUE(player.until([&] { return player.get("playBtn").mouseEnabled(); }));
        player.press("playBtn");
        EXPECT_TRUE(player.reads(ErrorCode::getErrorMessage(event.shortage)));
        EXPECT_FALSE(DialogManager::isLoading());
        answer("noBtn");
        // Clears the window away, so that "playBtn" in the next round cannot mean the button of
        // this one.
        DialogManager::clearDialogs({});
    }
}

TEST_F(VersusPlay, APaidListThatWasClosedFromOutsideIsShownAgainForNothing) {
    const int tickets = me().tickets->value();
    // Opens the arena, plays, and returns the id of the first opponent, by which a list is
    // recognised.
    const auto play = [&] {
        showPvPWindow();
        player.press("PvPEventWindow/playBtn");
        return player.get<EventTargetTile>("EventTargetTile[0]").charID;
    };
    const int first = play();
    // Removes the windows without fleeing, so the world is never told that the list was left. The
    // next play must bring the same opponent without taking a second ticket.
    DialogManager::clearDialogs({});
    EXPECT_EQ(play(), first);
    EXPECT_EQ(me().tickets->value(), tickets - 1);
    // Fleeing gives the list up, and only then does playing cost another ticket. The new opponent
    // is not compared, since chance might bring the same one.
    player.press("fleeBtn");
    answer("yesBtn");
    ASSERT_TRUE(player.gone("EventTargetWindow"));
    play();
    EXPECT_EQ(me().tickets->value(), tickets - 2);
}

TEST_F(VersusPlay, TheHistoryListsDefencesAndKeepsItsSeasonsApart) {
    player.command("attack Pippa me");
    EXPECT_TRUE(player.reads("You held off Pippa"));
    showPvPWindow();
    // The first request for the history is refused. Once the message is answered, the loading icon
    // must be gone rather than turn forever.
    player.world().faults().set("5.4", {Fault::REFUSE, ErrorCode::EVENT_NOT_ACTIVE});
    player.press("historyBtn");
    answer("closeBtn");
    EXPECT_FALSE(player.sees("PvPEventHistoryWindow/loadingIcon"));
    player.world().faults().set("5.4", {Fault::DELAY, 1});

    Dropdown& season = player.get<Dropdown>("PvPEventHistoryWindow/Dropdown");
    // Changes the season faster than the delayed replies arrive and ends on index 1, which has no
    // battles. The reply for index 0, with Pippa's attack in it, must not fill the list that is
    // shown now.
    for (const int index : {1, 0, 1})
        season.setSelectedIndex(index);
    player.step(1);
    EXPECT_EQ(player.count("PvPEventHistoryTile"), 0) << "the reply for the other season is only kept";
    EXPECT_TRUE(player.reads("ui_no_battles"_text(), 2));
    // No step follows the change, so the tile can only come from the reply that was kept.
    season.setSelectedIndex(0);
    EXPECT_EQ(player.count("PvPEventHistoryTile"), 1) << "and shown without a request";
    player.press("PvPEventHistoryTile[Pippa]");
    answer("yesBtn");
    EXPECT_TRUE(player.reads(lang::BATTLE_REPLAY_COMPLETE(), 120));
}

TEST_F(VersusPlay, TheArenaTeamIsSavedAndTheGuidePointsAtPlayOnce) {
    // Marks the hint as not yet given, and the loot waiting in the next line is what holds it back
    // at first.
    mine<TutorialState>().setState(Tutorial::PVP_PLAY_BUTTON, false);
    player.character().put(ServerConstants::PVP_EVENT_LOOT_ID, 1);
    showPvPWindow();
    ASSERT_TRUE(player.see("lootBtn"));
    EXPECT_FALSE(player.until(Tutorial::hasPopup, 2)) << "the loot's button stands in its place";
    player.press("lootBtn");
    player.press("ItemListWindow/closeBtn");
    player.press("PvPEventWindow/closeBtn");
    ASSERT_TRUE(player.gone("PvPEventWindow"));
    // The answer about the loot now comes late. The guide must wait for it and still appear.
    player.delay(PvPCommand::EVENT_LOOT_CHECK, 1500);
    showPvPWindow();
    ASSERT_TRUE(player.until(Tutorial::hasPopup));
    player.step(1);
    // The press goes through the guide to the button, which uses up the hint. Back in the window,
    // two seconds without a guide show that it does not return.
    player.press("playBtn");
    player.press("fleeBtn");
    answer("yesBtn");
    EXPECT_FALSE(player.until(Tutorial::hasPopup, 2));

    // Before the change the window lists a team of three. Clearing leaves the player alone, which
    // has to be confirmed, and both the window and the world's saved team must then hold one.
    EXPECT_EQ(player.get<ListView>("PvPEventWindow/ListView").count(), 3);
    player.press("teamBtn");
    player.press("TeamWindow/clearBtn");
    player.press("TeamWindow/acceptBtn");
    answer("yesBtn");
    ASSERT_TRUE(player.gone("TeamWindow"));
    EXPECT_EQ(player.get<ListView>("PvPEventWindow/ListView").count(), 1);
    EXPECT_EQ(player.character().get(ServerConstants::CHARACTER_TEAMS).back().get(ServerConstants::TEAMMATES).size(),
              1u);
}

TEST_F(VersusPlay, ATeammateWhoIsLostWhileHeIsChosenLeavesHisSlotEmpty) {
    const world::Player& ysolt = *player.world().game().find("Ysolt");
    // The friend is added on the client only, from the profile in the world, and can therefore be
    // taken away again while the selection is open.
    me().friends.add(make<UserData>(ysolt.profile()));
    showPvPWindow();
    player.press("teamBtn");
    player.press("TeamWindow/clearBtn");
    player.press("TeamTile[1]/addBtn");
    ASSERT_TRUE(player.see("TeamSelectTile[Ysolt]"));
    me().friends.remove(ysolt.id());
    // The tile still stands there although its friend is gone. Choosing it closes the selection,
    // and the team keeps only the player.
    player.press("TeamSelectTile[Ysolt]/selectBtn");
    ASSERT_TRUE(player.gone("TeamSelectWindow"));
    EXPECT_EQ(player.get<TeamWindow>("TeamWindow").getTileTeammates(), Teammates{TeammateData::own()});
}

TEST_F(VersusPlay, TheGuildWarAsksOnceAndScoresForPlayerAndGuild) {
    const int badges = me().badges->value();
    showGuildWindow();
    player.press("eventsBtn");
    player.press("enterBtn");
    player.press("GvGEventWindow/playBtn");
    // Declining must leave the event window usable, since the same button is pressed again right
    // after.
    answer("noBtn");
    const int guildPoints = number("guildPointsTxt");
    player.press("GvGEventWindow/playBtn");
    answer("yesBtn");
    // A win here has a stake but a loss takes nothing, so there is no loseTxt. The stake is noted
    // before the fight and must afterwards be found in the player's points as well as on top of
    // the guild's.
    const int stake = number("EventTargetTile[0]/winTxt");
    EXPECT_FALSE(player.sees("EventTargetTile/loseTxt"));
    EXPECT_EQ(player.count("EventTargetTile[LAMP]"), 0);
    EXPECT_EQ(me().badges->value(), badges - 1);
    player.press("EventTargetTile[0]/fightBtn");
    fightAndReturnTo("GvGEventWindow");
    EXPECT_EQ(value(), std::to_string(stake));
    EXPECT_EQ(number("guildPointsTxt"), guildPoints + stake);
    // A battle of the guild war must not count as one of the arena.
    EXPECT_EQ(myAnalytics().getValue(Analytics::PVP_BATTLES_PLAYED), 0);

    // This time the list has to open without the question that was answered above.
    player.press("GvGEventWindow/playBtn");
    ASSERT_TRUE(player.see("EventTargetWindow"));
    // Losing the guild while the list is open must close everything that belongs to it, the list
    // and the event window, and show the window for players without a guild.
    player.command("expel Mira me");
    EXPECT_TRUE(player.see("GuildlessWindow") && player.gone("GvGEventWindow") && player.gone("EventTargetWindow"));
}

TEST_F(VersusPlay, AnInvasionScoresEachWaveAndAddsToTheCommunity) {
    const int badges = me().badges->value();
    showInvasionWindow();
    player.step(1);
    // The step before gives the text time to be filled. The total is noted because the battle must
    // raise it by exactly what altTxt shows afterwards.
    const int community = number("communityTxt");
    pickOption(player, "difficulty", "16");
    player.press("playBtn");
    fightAndReturnTo("InvasionEventWindow");
    EXPECT_EQ(me().badges->value(), badges - 1);
    EXPECT_EQ(value(), "18");
    EXPECT_EQ(number("communityTxt"), community + number("altTxt"));
    // The chosen difficulty survives the battle.
    EXPECT_EQ(player.text("difficulty"), "16");
}

TEST_F(VersusPlay, TheTierBarMarksTheHighestTierReached) {
    // The last tier sets the length of the bar: with 2500 of 5000 points half is filled, and the
    // tier of 1000 stands at 20. A tier without points begins at 0, so -1 reaches none. Points
    // past the end fill 100 and no more, values beyond the range of int must work, and a single
    // tier at 0 counts as full instead of dividing by zero.
    const struct {
        const char* tiers;
        double points;
        // The filled share in percent; then each mark's place, with * if it is green and | if it has a notch.
        const char* expected;
    } CASES[] = {
        {"<tier id='1'/><tier id='2' points='1000'/><tier id='3' points='5000'/>", 2500, "50: 0 20*| 100"},
        {"<tier id='1'/><tier id='2' points='1000'/>", 0, "0: 0* 100"},
        {"<tier id='1'/><tier id='2' points='1000'/>", -1, "0: 0 100"},
        {"<tier id='1' points='5e9'/><tier id='2' points='1e10'/>", 2e10, "100: 50| 100*"},
        {"<tier id='1'/>", 0, "100: 0*"},
        {"", 70, "0:"},
    };
    for (const auto& each : CASES) {
        const XMLDocument row(std::string("<event>") + each.tiers + "</event>");
        const auto bar = make<InvasionTierBar>(make<InvasionEventRef>(1, row.root()).get(), each.points);
        Clip& fill = bar->part<Clip>("tierBar");
        // The fill is cut to its share by a mask, and a hidden fill counts as 0 whatever its mask
        // says.
        const double filled = fill.visible() ? fill.mask()->width : 0;
        // Only after the masked width has been read. The mask has to go so that percent() measures
        // against the whole bar.
        fill.setMask({});
        const auto percent = [&](double length) { return std::to_string(std::lround(100 * length / fill.width())); };
        std::string seen = percent(filled) + ":";
        for (const Ref<DisplayObject>& child : bar->children())
            if (auto* mark = dynamic_cast<InvasionEventTierTile*>(child.get()))
                seen += " " + percent(mark->x() - fill.x()) +
                        (mark->part<TextField>("tierTxt").format().color == Util::COLOR_HIGH ? "*" : "") +
                        (mark->part<DisplayObject>("notch").visible() ? "|" : "");
        EXPECT_EQ(seen, each.expected) << each.tiers << " at " << each.points;
    }
}

}  // namespace
