// The game with the kits of each platform: the publisher's sign-in, adverts, analytics, notifications, the offer wall.

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "com/fernwick/FernwickAPI.h"
#include "com/fernwick/standalone/ActiveUser.h"
#include "extensions/ServerExtension.h"
#include "hub/BattleScene.h"
#include "hub/CheckChain.h"
#include "localworld/PublisherService.h"
#include "localworld/game/GameServer.h"
#include "model/audio/AudioManager.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyBook.h"
#include "model/daily/DailyQuests.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/login/FernwickLogin.h"
#include "model/platform/LocalNotifications.h"
#include "model/tutorial/TutorialState.h"
#include "model/utility/SaveState.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/CredentialStore.h"
#include "server/BattleAction.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "tests/play/DungeonPlay.h"
#include "tools/player/Player.h"
#include "ui/battle/Battle.h"
#include "ui/daily/DailyOpeners.h"
#include "ui/platform/LocalAdvertWindow.h"
#include "ui/platform/Offerwall.h"
#include "ui/platform/local/LocalServices.h"
#include "ui/tutorial/Tutorial.h"

namespace {

using Lines = std::vector<std::string>;

// The cached user record is removed before a test so that a sign-in left by an earlier one can't
// pass for a new one. The log sink is reset afterwards because a test may install one that
// captures a local string by reference, which is gone once the test body ends.
struct PlatformTest : testing::Test {
    PlatformTest() { CredentialStore::current().remove(fernwick::ActiveUser::USER_PROPS_CACHE); }
    ~PlatformTest() override { setLogSink({}); }

    static LocalPortalPage& portal() { return local<LocalPortalPage>(services().portalPage); }
    static void activate() { Main::STAGE().dispatchEvent(Stage::ACTIVATE); }
    // The fields of the events of one name that the portal has got.
    static std::vector<Json> reported(const std::string& event) {
        // A recorded call reads as the event name followed by its record in brackets. The cut
        // starts after the opening bracket and leaves out the closing one: "ad_start({})" has 12
        // characters and a name of 8, so 12 - 8 - 2 = 2 characters are taken from position 9,
        // giving "{}". The bracket in the search text keeps out longer event names that begin the
        // same way.
        std::vector<Json> fields;
        for (const std::string& call : portal().analytics->calls(event + "("))
            fields.push_back(parseRecord(call.substr(event.size() + 1, call.size() - event.size() - 2)));
        return fields;
    }
    static ItemDatas gold(int qty) { return {{CurrencyBook::lookup(CurrencyRef::CURRENCY_GOLD), qty}}; }

    // One callback adds one entry to results, so the tests can check both how an advert ended and
    // that it was answered once. The request is made for me(), which matters where the login ends
    // or where another owner asks as well.
    void watch() {
        watchAd(&me(), {.context = AD_CONTEXT_TOWN,
                        .completed = [this](int duration) { results.push_back(duration); },
                        .abandoned = [this] { results.push_back(ABANDONED); }});
    }
    // Negative so that it can't be mistaken for a duration, since 0 is a real result for an advert
    // that was closed early on a phone.
    static constexpr int ABANDONED = -1;
    std::vector<int> results;
};

// The first sign-in takes two polls and the activation two more, so a count of 4 shows that the
// second sign-in has run through. After that the publisher refuses everything, and the user can
// then come only from what was kept over the restart.
TEST_F(PlatformTest, ASteamTicketSignsInAndTheUserIsKnownAfterARestart) {
    std::string log;
    setLogSink([&](const std::string& line) { log += line + "\n"; });
    TownPlayer player({.platform = AppInfo::PLATFORM_STEAM});
    PublisherService& service = player.world().publisher();
    ASSERT_TRUE(player.until([] { return fernwickUser().userName == "Wick"; }));
    const FernwickUser user = fernwickUser();
    EXPECT_EQ(service.polls, 2);
    // Neither token may reach the log, which has been collected since before the player was
    // started.
    EXPECT_EQ(log.find(user.userToken), log.npos);
    EXPECT_EQ(log.find(AppInfo::userToken()), log.npos);

    int changes = 0;
    fernApi()->on(fernwick::APIEvent::API_EVENT, fernApi(), [&] { ++changes; });
    activate();
    ASSERT_TRUE(player.until([&] { return service.polls == 4; }));
    // A change event that came just after the last poll would otherwise be missed.
    player.step(0.1);
    EXPECT_EQ(changes, 0) << "the same user has signed in again";

    player.world().faults().set("fernwick", {Fault::REFUSE, 500});
    player.restart();
    player.step(0.3);
    EXPECT_EQ(fernwickUser().userID, user.userID);
    // One session belongs to the start and one to the activation; the restart under the fault adds
    // none.
    EXPECT_EQ(service.sessions, 2);
}

// World and player are made separately here because pendingPolls has to be set before the client
// starts to sign in.
TEST_F(PlatformTest, TheSteamSignInGivesUpAndTriesAgainOnActivation) {
    LocalWorld world;
    world.start();
    PublisherService& service = world.publisher();
    service.pendingPolls = 100;
    Player player(world, {.platform = AppInfo::PLATFORM_STEAM});
    player.step(63);
    // Six polls are made in the first 63 seconds and one more in the following 70, so the polling
    // has to stop or slow down instead of going on at its first rate.
    EXPECT_EQ(service.polls, 6);
    player.step(70);
    EXPECT_EQ(service.polls, 7);

    service.pendingPolls = 0;
    // The ticket would now be accepted at once, but the reply for this session is unreadable. The
    // attempt must end with the kit still available and no user set, so that a later activation
    // can start afresh.
    world.faults().set("fernwick/sync/api/steam/v1/sessions/2", {Fault::GARBLE});
    activate();
    player.step(3);
    EXPECT_EQ(service.polls, 8);
    EXPECT_TRUE(fernApiAvailable());
    EXPECT_EQ(fernwickUser().userID, "");

    Lines events;
    // Listening starts after the failed attempt, so the list holds the events of the successful
    // one alone. The comparison fixes their order too: the change of authentication comes before
    // the change of user.
    fernApi()->on(fernwick::APIEvent::API_EVENT, fernApi(),
                  [&](const fernwick::APIEvent& event) { events.push_back(event.name); });
    activate();
    player.step(3);
    EXPECT_EQ(events, (Lines{fernwick::FERNWICK_EVENT_GAME_AUTH_CHANGED, fernwick::FERNWICK_EVENT_USER_CHANGED}));
}

TEST_F(PlatformTest, APortalAdvertSilencesTheGameAndCountsOnlyWhenFinished) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    ASSERT_TRUE(AppInfo::adsAvailable());
    watch();
    ASSERT_TRUE(player.see("LocalAdvertWindow"));
    EXPECT_TRUE(AudioManager::paused());
    player.press("LocalAdvertWindow/closeBtn");
    player.step(0.1);
    // The exchange empties results as it reads them, so the next advert is checked from a clean
    // list.
    EXPECT_EQ(std::exchange(results, {}), std::vector{ABANDONED});
    EXPECT_FALSE(AudioManager::paused());

    // Two requests come before the window opens and a third while it is open, all from the same
    // owner. Together they must give one advert and one result.
    watch();
    watch();
    ASSERT_TRUE(player.see("LocalAdvertWindow"));
    watch();
    ASSERT_TRUE(player.until([&] { return !results.empty(); }));
    // The portal's completion is sent a second time after the advert has finished, and it must not
    // add a second result.
    portal().mtx->dispatchEvent(fernwick::PortalMtx::AD_COMPLETED);
    ASSERT_EQ(results.size(), 1u);
    // The duration is in milliseconds while SECONDS is in seconds, hence the factor of 1000. The
    // tolerance of 100 allows for the size of the steps.
    EXPECT_NEAR(results[0], LocalKit::MOMENT + 1000 * LocalAdvertWindow::SECONDS, 100);
    // One start is for the advert that was closed early and one for the three requests that shared
    // an advert.
    EXPECT_EQ(reported("ad_start").size(), 2u);

    watch();
    ASSERT_TRUE(player.see("LocalAdvertWindow"));
    // The window is open when the connection goes, so the request is still waiting. Its callbacks
    // belong to a login that is over and must not run, yet the sound has to come back.
    ServerExtension::disconnect();
    player.step(10);
    EXPECT_EQ(results.size(), 1u) << "the login that asked has ended";
    EXPECT_FALSE(AudioManager::paused());
}

TEST_F(PlatformTest, AFinishedAdvertBringsOneMoreQuest) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    const auto quests = [] { return mine<DailyQuests>().quests().size(); };
    const std::size_t before = quests();
    showDailyQuestWindow();
    player.press("DailyQuestsWindow/adBtn");
    player.press("LocalAdvertWindow/closeBtn");
    // The wait gives a quest that was wrongly granted for the closed advert time to arrive before
    // the count is compared.
    player.step(1);
    EXPECT_EQ(quests(), before);

    // No answer is needed: the thanks come at once, and the quest with a push.
    player.world().faults().set("1.47", {Fault::DROP});
    player.press("DailyQuestsWindow/adBtn");
    player.step(LocalAdvertWindow::SECONDS + 1);
    EXPECT_TRUE(player.reads("Thank you for watching!", 0.1));
    EXPECT_EQ(quests(), before + 1);
}

TEST_F(PlatformTest, APortalAccountIsLinkedOnceWhenThePanelCloses) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    // The guest flag is set before the event is sent, because whoever handles the login event may
    // read it at once.
    const auto signIn = [](bool guest) {
        portal().services->guest = guest;
        portal().services->dispatchEvent(fernwick::PortalServices::LOGIN);
    };
    signIn(true);
    EXPECT_FALSE(services().publisher->doFernwickLoginCheck());

    signIn(false);
    // The closing of the panel starts the link by itself. The explicit check that follows must
    // then refuse to start a second one, and after the platform has been added it must refuse
    // again.
    fernApi()->fireAPIEvent(fernwick::FERNWICK_EVENT_CLOSED);
    EXPECT_FALSE(services().publisher->doFernwickLoginCheck()) << "the link is under way";
    EXPECT_TRUE(player.until([] { return me().hasPlatform(AppInfo::PLATFORM_FERNWICK); }));
    signIn(false);
    EXPECT_FALSE(services().publisher->doFernwickLoginCheck());
}

TEST_F(PlatformTest, AnAdvertOnAPhoneAlwaysEnds) {
    {
        // The inner block ends the first player before the second one is made. Without adverts on
        // the platform the request is still answered, as abandoned, so a caller is not left
        // waiting.
        TownPlayer player({.platform = AppInfo::PLATFORM_ANDROID});
        EXPECT_FALSE(AppInfo::adsAvailable());
        watch();
        player.step(0.1);
        EXPECT_EQ(std::exchange(results, {}), std::vector{ABANDONED});
    }
    TownPlayer player({.platform = AppInfo::PLATFORM_IOS});
    ASSERT_TRUE(AppInfo::adsAvailable());
    for (const auto outcome : {LocalKit::FAIL, LocalKit::SILENT}) {
        local<LocalAdNetwork>(services().adNetwork).outcome = outcome;
        watch();
        // A failure is answered within a second. A silent network gives no answer at all, so the
        // test waits until the limit for opening has passed: OPEN_LIMIT is in milliseconds and
        // step takes seconds, and one second is added to be past it.
        player.step(outcome == LocalKit::FAIL ? 1 : AdPlayer::OPEN_LIMIT / 1000 + 1);
        EXPECT_EQ(std::exchange(results, {}), std::vector{ABANDONED});
    }
    local<LocalAdNetwork>(services().adNetwork).outcome = LocalKit::SUCCEED;
    watch();
    ASSERT_TRUE(player.see("LocalAdvertWindow"));
    EXPECT_TRUE(AudioManager::paused());
    player.press("LocalAdvertWindow/closeBtn");
    player.step(0.1);
    // This differs from the portal, where the same button gives ABANDONED. Here the network's
    // closing completes the request with a duration of 0.
    EXPECT_EQ(results, std::vector{0}) << "closed early, it counts as watched";
    EXPECT_FALSE(AudioManager::paused());
}

TEST_F(PlatformTest, AnAdvertThatOpensTooLateStillCountsOnceForAllWhoAsked) {
    TownPlayer player({.platform = AppInfo::PLATFORM_IOS});
    AdNetwork& network = *services().adNetwork;
    local<LocalAdNetwork>(services().adNetwork).outcome = LocalKit::SILENT;
    std::vector<int> others;
    watch();
    // The second request has a different owner, so it is kept beside the first and both are
    // answered.
    watchAd(&mine<DailyQuests>(), {.completed = [&](int duration) { others.push_back(duration); },
                                   .abandoned = [&] { others.push_back(ABANDONED); }});
    player.step(AdPlayer::OPEN_LIMIT / 1000 + 1);
    EXPECT_EQ(results, std::vector{ABANDONED});
    // The limit has already answered both requests with -1. The late closing adds one completion
    // of 0 for each owner, giving {-1, 0}, and the repeated closing must add nothing.
    network.dispatchEvent(AdNetwork::CLOSED);
    network.dispatchEvent(AdNetwork::CLOSED);
    EXPECT_EQ(results, (std::vector{ABANDONED, 0}));
    EXPECT_EQ(others, results);
}

TEST_F(PlatformTest, TransactionsAreReportedAndCounted) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    // The reply carries the new total and not the difference. The totals are worked out when the
    // table is built, so the rows rely on the character's gold staying the same while the loop
    // runs.
    const auto balance = [](int change) {
        return Message().put(ServerConstants::CHARACTER_GOLD, me().gold() + change);
    };
    // A row gives the server's reply and the items moved, then the expected change and the
    // expected rise of the counter. They differ for the purchase: a change of -9 is reported, but
    // GOLD_BOUGHT doesn't rise for a loss.
    const struct {
        const char* name;
        CurrencyChangeType kind;
        Message reply;
        ItemDatas removed, added;
        int change;
        Analytics::Counter counter;
        int counted;
    } CASES[] = {
        {"the balance wins", CURRENCY_TYPE_EARNED, balance(30), {}, gold(100), 30, Analytics::GOLD_EARNED, 30},
        {"no balance", CURRENCY_TYPE_EARNED, {}, gold(5), gold(100), 100, Analytics::GOLD_EARNED, 100},
        {"already applied", CURRENCY_TYPE_SPENT, balance(0), gold(40), {}, -40, Analytics::GOLD_SPENT, 40},
        {"paid for a purchase", CURRENCY_TYPE_BOUGHT, balance(-9), {}, {}, -9, Analytics::GOLD_BOUGHT, 0},
        {"nothing changed", CURRENCY_TYPE_SPENT, {}, {}, {}, 0, Analytics::GOLD_SPENT, 0},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.name);
        const std::size_t before = reported("economy_transactions").size();
        // The counter is compared by its rise, because earlier rows have already raised the same
        // one.
        const int counter = myAnalytics().getValue(each.counter);
        FernwickAnalytics::checkEconomyTransaction({ECONOMY_TYPE_RUNE, {}, each.kind}, each.reply, each.removed,
                                                   each.added);
        const std::vector<Json> events = reported("economy_transactions");
        // The comparison adds 1 or 0: a row without a change must not send an event. In that case
        // the next check doesn't look at the last event, which would belong to the row before.
        ASSERT_EQ(events.size(), before + (each.change != 0));
        EXPECT_EQ(each.change ? events.back()["soft_currency_change"] : Json(0), each.change);
        EXPECT_EQ(myAnalytics().getValue(each.counter) - counter, each.counted);
    }
    // Index 1 is the second row, which holds as long as nothing was reported before the table ran.
    EXPECT_EQ(reported("economy_transactions")[1], parseRecord(R"({"type": "Rune", "context_of_offer": "Game",
        "resources_summary": "-5 gold, +100 gold", "soft_currency_change": 100, "hard_currency_change": 0,
        "item_id": null, "item_type": null})"));
    // The two earning rows add up: 30 + 100 = 130.
    EXPECT_EQ(parseRecord(portal().analytics->commonProperties)["soft_currency_earned"], 130);

    // The name is taken before the restart, since the fields are read afterwards before the new
    // login has finished. They must come from what was stored, including the 40 spent in the third
    // row.
    const std::string name = me().name();
    player.restart();
    const Json beforeLogin = FernwickAnalytics::getCommonFields();
    EXPECT_EQ(beforeLogin["game_username"], name);
    EXPECT_EQ(beforeLogin["soft_currency_spent"], 40);
}

TEST_F(PlatformTest, ADuelIsReportedOnceFromStartToEnd) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    player.command("challenge Ysolt me");
    player.press("GameNotification/leftBtn");
    ASSERT_TRUE(player.see("Battle"));
    player.step(3);
    player.key(SDLK_SPACE);
    ASSERT_TRUE(player.until([] { return !reported("play_ends").empty(); }, 300));
    // The extra time lets a second start or end turn up, which the counts below would catch.
    player.step(3);
    const std::vector<Json> starts = reported("play_starts"), ends = reported("play_ends");
    ASSERT_EQ(starts.size(), 1u);
    ASSERT_EQ(ends.size(), 1u);
    // The end must repeat the fields of the start with the same values, so that the two can be
    // matched. A field that is absent makes at() throw, which fails the test.
    for (const auto& [field, value] : starts[0].items())
        EXPECT_EQ(ends[0].at(field), value) << field;
    EXPECT_EQ(starts[0].at("mode"), "Duel");
    EXPECT_EQ(starts[0].at("defender_id"), player.world().game().find("Ysolt")->id());
    EXPECT_TRUE(starts[0].at("map_name").is_null() && starts[0].at("mastery_number").is_null());
    EXPECT_GT(ends[0].at("rival_total_stats"), 0);
}

TEST_F(PlatformTest, ARaidIsReportedAsOneRunWithTheGoldOfItsBattles) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK,
                       .prepare = [](world::Player& own) { own.put(ServerConstants::CHARACTER_POWER, 20000); }});
    // The gold is read before the run so that the reported change can be compared with what all
    // its battles brought together.
    const int gold = me().gold();
    player.command("dungeon me raidforge spiral");
    awaitRun(player);
    letAutoPilotPlay(player);

    const std::vector<Json> ends = reported("play_ends");
    ASSERT_EQ(reported("play_starts").size(), 1u);
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_EQ(ends[0].at("mode"), "Raid");
    EXPECT_EQ(ends[0].at("end_type"), "Win");
    EXPECT_EQ(ends[0].at("soft_currency_change"), me().gold() - gold);
    EXPECT_EQ(reported("economy_transactions").back().at("type"), "Dungeon Loot (Raid)");
    const Json common = parseRecord(portal().analytics->commonProperties);
    // The raid counts as one win, however many battles it had.
    EXPECT_EQ(common.at("num_pve_won"), 1);
    EXPECT_EQ(common.at("soft_currency_earned"), me().gold() - gold);
}

TEST_F(PlatformTest, ATutorialStepIsReportedWhenItIsFirstDone) {
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    // Steps may have been reported during the login, so the count is taken relative to this.
    const std::size_t before = reported("tutorial_step_ends").size();
    for (const int step : {Tutorial::SHOP_ITEM_TILE, Tutorial::SHOP_ITEM_CONFIRM}) {
        // The step is marked as not done first, so that the first of the two calls below is the
        // one that completes it. The second finds it done and must not report it again.
        mine<TutorialState>().setState(step, false);
        Tutorial::setState(step);
        Tutorial::setState(step);
    }
    const std::vector<Json> steps = reported("tutorial_step_ends");
    ASSERT_EQ(steps.size(), before + 1) << "the confirmation has no record";
    EXPECT_EQ(steps.back(), parseRecord(R"({"tutorial_type": "Shop Intro", "description": "Selecting purchase item",
        "step_number": 19, "is_final": true})"));
}

TEST_F(PlatformTest, ABattleThatIsLeftByTheBackKeyIsReportedByItsTypeAndReopensItsWindow) {
    // An empty window means that no popup may stand after the battle, and event tells whether the
    // report must carry an event id other than 0.
    const struct {
        std::string type, mode, endType, window;
        bool event = false;
    } cases[] = {{"pvp", "PvP", "Quit", "PvPEventWindow", true},
                 {"gauntlet", "Gauntlet", "Quit", "GauntletEventWindow", true},
                 {"gvg", "GvG", "Quit", "GvGEventWindow", true},
                 {"invasion", "Invasion", "Quit", "InvasionEventWindow", true},
                 {"rift", "Rift", "Quit", "", true},
                 {"brawl", "Brawl", "Lose", "BrawlWindow"}};
    TownPlayer player({.platform = AppInfo::PLATFORM_FERNWICK});
    saveState().setBattleSpeed(me().id(), 2);
    std::size_t battles = 0;
    for (const auto& [type, mode, endType, window, event] : cases) {
        SCOPED_TRACE(type);
        player.command("battle me " + type);
        // The back key is pressed once the battle waits for the player's move, so the test waits
        // for that instead of a fixed time.
        ASSERT_TRUE(player.until([] { return currentBattle() && currentBattle()->awaitsPlayer(); }, 20));
        EXPECT_TRUE(currentBattle()->venue.music && currentBattle()->field->background());
        player.key(SDLK_ESCAPE);
        // The back key must not open the question here, so the battle is ended from the server's
        // side: a queue is pushed that completes the action and then defeats the player's own
        // character. That is why this row expects "Lose" and not "Quit".
        if (type == "brawl") {
            ASSERT_FALSE(player.see("DialogWindow", 1)) << "a brawl cannot be left";
            const auto record = [](BattleAction action) { return Message().put(wire::ACTION_TYPE, int(action)); };
            player.push(BattleCommand::QUEUE,
                        Message().put(wire::BATTLE_QUEUE,
                                      {record(BattleAction::COMPLETE),
                                       record(BattleAction::DEFEAT).put(wire::BATTLE_ENTITY_ID, me().id())}));
        } else {
            answer(player, "yesBtn");
        }
        ASSERT_TRUE(player.reads(lang::BATTLE_DEFEAT()));
        player.step(1);
        // The first press asked to leave the battle; this one leaves the defeat screen. The
        // transition must be gone as well before the window that follows is looked for.
        player.key(SDLK_ESCAPE);
        ASSERT_TRUE(player.gone("Battle") && player.gone("TransitionScreen"));
        EXPECT_TRUE(window.empty() ? !DialogManager::hasPopup() : player.see(window));

        const std::vector<Json> ends = reported("play_ends");
        // The count rises by exactly one for a battle, so the last record is sure to be that of
        // the present row.
        ASSERT_EQ(ends.size(), ++battles);
        EXPECT_EQ(ends.back().at("mode"), mode);
        EXPECT_EQ(ends.back().at("end_type"), endType);
        EXPECT_EQ(ends.back().at("event_id") != 0, event);
    }
}

TEST_F(PlatformTest, ThePortalSignInEndsAlthoughNoPanelEverCloses) {
    LocalWorld world;
    world.start();
    Player player(world, {.platform = AppInfo::PLATFORM_FERNWICK});
    ASSERT_TRUE(player.until(fernApiAvailable));
    for (const bool signsIn : {false, true}) {
        // The login has to start as a guest's, since the sign-in is meant to happen while it is
        // under way.
        portal().services->guest = true;
        const auto login = make<FernwickLogin>();
        int completions = 0;
        login->on(Event::COMPLETE, login.get(), [&] { ++completions; });
        login->doLogin();
        portal().services->guest = !signsIn;
        if (signsIn)
            fernApi()->fireAPIEvent(fernwick::FERNWICK_EVENT_CLOSED);
        // The wait passes the limit in both rounds. Without a sign-in it is the limit that
        // completes the login, without an account; with one, the closed panel has completed it,
        // and the limit must not complete it a second time.
        player.step(FernwickLogin::PANEL_LIMIT / 1000 + 1);
        EXPECT_EQ(completions, 1);
        EXPECT_EQ(login->success(), signsIn);
        EXPECT_EQ(login->account().userID, signsIn ? "4001" : "");
    }
}

TEST_F(PlatformTest, ANotificationStandsOnceAndNotWhenSwitchedOff) {
    TownPlayer player({.platform = AppInfo::PLATFORM_IOS});
    // This is a reference to the kit's own list, so the later checks see its present state.
    const auto& scheduled = local<LocalMobileKit>(services().mobileKit).scheduled;
    doScheduleLocalNotification(NOTIFICATION_ENERGY_ID, 60, "Full", "Come back");
    doScheduleLocalNotification(NOTIFICATION_ENERGY_ID, 90, "Full", "Come back");
    ASSERT_EQ(scheduled.count(NOTIFICATION_ENERGY_ID), 1u);
    // The second call replaces the first under the same id, so the time is 90 and not 60.
    EXPECT_EQ(scheduled.find(NOTIFICATION_ENERGY_ID)->second.seconds, 90);

    saveState().setAppNotificationsDisabled(true);
    // What already stands is cancelled first, so an empty list shows that the call below added
    // nothing.
    doCancelLocalNotifications();
    doScheduleLocalNotification(NOTIFICATION_ENERGY_ID, 60, "Full", "Come back");
    EXPECT_TRUE(scheduled.empty());
}

TEST_F(PlatformTest, OfferwallCreditsArePaidOnce) {
    TownPlayer player({.platform = AppInfo::PLATFORM_IOS});
    const int credits = me().credits();
    player.command("offer me 25");
    // The login has used up its question, so nothing is asked although an offer is waiting.
    // Showing the wall allows a new one.
    EXPECT_FALSE(doCheckOfferwallCredits());

    // The refused request must not bother the player with a dialogue, and it must leave the offer
    // open for the next question.
    player.world().faults().set("1.34", {Fault::REFUSE, 1});
    showOfferwall();
    EXPECT_TRUE(doCheckOfferwallCredits());
    player.step(1);
    EXPECT_FALSE(player.sees("DialogWindow"));

    // The room has asked once at the login; after the wall, its chain asks again.
    player.world().faults().clear();
    runCheckChain();
    EXPECT_TRUE(player.reads("Free gems"));
    EXPECT_FALSE(doCheckOfferwallCredits());
    // The argument forces a question even though none is due. The 25 credits have been paid by
    // then, so the balance must not rise a second time.
    EXPECT_TRUE(doCheckOfferwallCredits(true));
    player.step(1);
    EXPECT_EQ(me().credits(), credits + 25);
}

}  // namespace
