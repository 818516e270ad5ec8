// Every road into the game and out of it, and what happens when one is blocked.

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "com/harrowfen/AndroidIAB.h"
#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "localworld/WebServer.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "server/ErrorCode.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/platform/local/LocalServices.h"

namespace {

// Awaited in several tests: after a silent connection, after a plain disconnect, after loading for
// too long and after a refused login on platform 7.
constexpr const char* LOST = "You have lost the connection to the server.";

// The id of whoever plays; 0 for nobody.
int playing() {
    // Reads the global project, so it needs no player and can be handed to until() as it is: an id
    // other than 0 counts as true. Before the project exists, or while it has no character, the
    // answer is 0.
    const Project* project = Main::PROJECT();
    return project && project->character() ? project->character()->id() : 0;
}

// Start parameters are text, so the platform is passed as a string even though it is a number
// elsewhere.
std::map<std::string, std::string> on(const std::string& platform) {
    return {{"platform", platform}};
}

// The static helpers act on the player they are given, while the world belongs to the fixture.
// Several players can therefore follow one another in the same world and find the accounts that
// earlier ones made there.
struct StartTest : testing::Test {
    // GoogleTest builds a new fixture for each test, so accounts, changed files and faults of one
    // test do not reach the next.
    void SetUp() override { world.start(); }

    static void chooseWorld(Player& player) { player.press("ServerSelectWindow/ServerSelectTile"); }
    // Expects the e-mail login window to be open. The password is the same for every account made
    // here, and the tests that log in by hand rely on its capital letter.
    static void createAccount(Player& player, const std::string& email) {
        player.press("CharacterLoginEmailWindow/createBtn");
        player.type("CharacterCreateWindow/emailTxt", email);
        player.type("CharacterCreateWindow/passwordTxt", "Moth");
        player.type("CharacterCreateWindow/passwordAgainTxt", "Moth");
        player.press("CharacterCreateWindow/createBtn");
    }
    // Leaves the address field as it is, so a login through here succeeds only if the window
    // already holds the right address.
    static void logIn(Player& player, const std::string& password) {
        player.type("CharacterLoginEmailWindow/passwordTxt", password);
        player.press("CharacterLoginEmailWindow/loginBtn");
    }
    // Reads a dialog and answers it.
    static std::string read(Player& player) {
        // The text has to be taken before the dialog closes. Waiting until the dialog is gone lets
        // a caller look for a second one straight afterwards without finding this one again.
        const std::string text = player.text("DialogWindow/descTxt");
        player.press("DialogWindow/closeBtn");
        player.until([&] { return !player.sees("DialogWindow"); });
        return text;
    }

    LocalWorld world;
};

// One world serves all the platforms. Those that need an account made by hand get an address that
// begins with their own number, so the second of them is not turned away because the first took
// the address.
TEST_F(StartTest, EveryPlatformHasItsWayIn) {
    for (const std::string platform : {"0", "1", "2", "3", "4", "5", "7"}) {
        SCOPED_TRACE(platform);
        Player player(world, {.parameters = on(platform)});
        chooseWorld(player);
        // A search for one digit in a list of digits: "2" is found at position 1 and gets the
        // form, while "4" is not found and has to get in without one.
        if (std::string("023").find(platform) != std::string::npos)
            createAccount(player, platform + "@lampwick.org");
        EXPECT_TRUE(player.until(playing));
        // The character exists before the last windows have gone, so they get one more second to
        // close.
        player.step(1);
        EXPECT_FALSE(player.sees("LoadingWindow") || player.sees("GameSpriteWindow"));
    }
}

// Each row breaks one thing, reads what the player is told, mends the world and closes the dialog.
// The next attempt must then reach the list of worlds after the wait given in the row.
TEST_F(StartTest, EveryFailureIsToldAndCanBeTriedAgain) {
    // Returns a function instead of setting the fault, because the world is restarted for each row
    // and has to be broken after that. The values are captured by copy, as the function outlives
    // this call.
    const auto fault = [](const char* place, Fault::Kind kind, int value = 0) {
        return [=](LocalWorld& broken) { broken.faults().set(place, {kind, value}); };
    };
    const auto file = [](const char* name, const char* text) {
        return [=](LocalWorld& broken) { broken.web().setFile(name, text); };
    };
    const struct {
        const char* platform;
        std::function<void(LocalWorld&)> breakWorld;
        const char* text;
        // In seconds, before the next attempt.
        double wait;
    } CASES[] = {
        {"1", fault("MobileVersion.xml", Fault::DROP), "The app version could not be checked. Please try again.", 0},
        {"1", fault("MobileVersion.xml", Fault::GARBLE), "The app version could not be checked. Please try again.", 0},
        {"0", fault("SwfVersion.txt", Fault::REFUSE, 500), "The game version could not be checked. Please try again.",
         0},
        {"5", file("me", R"({"token_for_business": null})"), "Your platform did not sign you in. Please try again.",
         2.5},
        {"0", fault("Servers.xml", Fault::GARBLE), "The list of worlds could not be loaded. Please try again.", 2.5},
        {"0", file("Servers.xml", "<data><servers/></data>"),
         "Ormsgate is down for maintenance. Please come back in a little while.", 5},
        {"0", fault("lampwick-1.xml", Fault::DROP), "This world could not be entered. Please try again.", 2.5},
        {"0", file("lampwick-1.xml", "<connection><ip>127.0.0.1</ip><port>1</port></connection>"),
         "The server did not answer. Please try again.", 2.5},
        {"0",
         [&](LocalWorld& broken) {
             broken.game().archiveAtOnce = false;
             broken.faults().set("4.5", {Fault::REFUSE, ErrorCode::LOGIN_ERROR});
         },
         "The server did not answer. Please try again.", 2.5},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.text);
        world.stop();
        world.start();
        // The world is broken before the player exists, since the version and the list of worlds
        // are asked for as soon as the game starts.
        each.breakWorld(world);
        Player player(world, {.parameters = on(each.platform)});
        // Early failures show their dialog before there is any world to choose, while later ones
        // come up only after the choice. Waiting for whichever appears first lets one loop serve
        // both kinds of row.
        if (player.until([&] { return player.sees("ServerSelectWindow") || player.sees("DialogWindow"); }) &&
            player.sees("ServerSelectWindow"))
            chooseWorld(player);
        EXPECT_EQ(player.text("DialogWindow/descTxt"), each.text);
        // Everything is mended before the dialog is closed, because closing it starts the next
        // attempt. The file of the single world is not put back: the attempt is followed only as
        // far as the list, which comes before that file is read.
        world.faults().clear();
        world.web().setFile("me", R"({"token_for_business": "wick"})");
        world.web().setFile("Servers.xml", R"(<data><servers><server id="1" name="Lampwick"/></servers></data>)");
        player.press("DialogWindow/closeBtn");
        double waited = 0;
        // Counts the time in steps of 0.1 s for as long as the loading window shows this one text.
        // A wait of 2.5 s takes about 25 steps; with a wait of 0 the loop may end before its first
        // step.
        for (; player.sees("LoadingWindow") && player.text("LoadingWindow/descTxt") == "Checking your connection…";
             waited += 0.1)
            player.step(0.1);
        // The tolerance is two steps of the loop above, so 2.3 to 2.7 s pass for a wait of 2.5 s.
        EXPECT_NEAR(waited, each.wait, 0.2);
        EXPECT_TRUE(player.see("ServerSelectWindow"));
    }

    // Here a start parameter differs and not the world: the address for the network check has no
    // server behind it. The text therefore speaks of the player's own network.
    Player player(world, {.parameters = {{"platform", "1"}, {"reachUrl", "http://127.0.0.1:1/"}}});
    EXPECT_EQ(player.text("DialogWindow/descTxt"),
              "There is no internet connection. Please check your network and try again.");
}

TEST_F(StartTest, AnotherVersionIsNeeded) {
    // Both files are changed because each platform reads its own: platform 1 the mobile one,
    // platform 0 the other.
    world.web().setFile("MobileVersion.xml", R"(<v><version id="0.9" platforms="android" register="1"/></v>)");
    world.web().setFile("SwfVersion.txt", "2");
    for (const auto& [platform, text] :
         {std::pair("1", "This version is out of date. Please update to play on."),
          std::pair("0", "There is a new version of the game. Please reload to play on.")}) {
        Player player(world, {.parameters = on(platform)});
        EXPECT_EQ(player.text("DialogWindow/descTxt"), text);
        EXPECT_FALSE(player.application().quitting());
        // Unlike the failures of the test before, this one offers no second attempt: closing the
        // dialog ends the application.
        player.press("DialogWindow/closeBtn");
        EXPECT_TRUE(player.application().quitting());
    }
}

TEST_F(StartTest, TheConnectionEndsWhenOneSideFallsSilent) {
    Player player(world, {.parameters = on("4")});
    // The first lengths hold.
    ServerExtension::startIdleTimer(6000);
    // Started merely to fix its length and stopped at once, so that it does not run out while the
    // player is still logging in.
    ServerExtension::startIdleDisconnectTimer(5000);
    ServerExtension::stopIdleDisconnectTimer();
    chooseWorld(player);
    ASSERT_TRUE(player.until(playing));
    ASSERT_TRUE(player.see("DialogWindow"));
    // Answering the first question keeps the connection. The second is left open, and the
    // connection ends although nobody has closed the dialog.
    EXPECT_EQ(read(player), "The lamps are burning low. Are you still there?");
    ASSERT_TRUE(player.see("DialogWindow"));
    // The question alone costs nothing yet: the character is still in the game while it stands.
    EXPECT_TRUE(playing());
    EXPECT_TRUE(player.until([] { return !playing(); }));
    EXPECT_EQ(read(player), LOST);

    player.see("ServerSelectWindow");
    // Nothing ever finishes this loading, so it runs into its time limit. Silence after 29 s and a
    // dialog after 29 + 2 = 31 s place the limit between the two.
    Loading loading;
    loading.start();
    player.step(29);
    EXPECT_FALSE(player.sees("DialogWindow"));
    player.step(2);
    EXPECT_EQ(read(player), LOST);
}

TEST_F(StartTest, AReconnectLeadsToAnotherPartOfTheWorld) {
    Player player(world, {.parameters = on("4")});
    chooseWorld(player);
    ASSERT_TRUE(player.until(playing));
    const int character = playing();
    EXPECT_EQ(ServerExtension::serverInstanceID(), "lampwick-1");
    // With relog set, the disconnect is part of a move: no dialog reports a loss, and the instance
    // named here is kept for the next login.
    ServerExtension::disconnect({.relog = true, .serverInstanceID = "lampwick-2", .duelCharID = 3});
    EXPECT_FALSE(playing() || player.sees("DialogWindow"));
    // The same tile is pressed as before, yet the login ends in the other instance, because the
    // kept one takes precedence.
    chooseWorld(player);
    ASSERT_TRUE(player.until(playing));
    EXPECT_EQ(playing(), character);
    EXPECT_EQ(ServerExtension::serverInstanceID(), "lampwick-2");
    // It holds for one login.
    EXPECT_EQ(Main::KEPT().serverInstanceID, "");
}

TEST_F(StartTest, APlatformsLoginCanBeRefused) {
    // The same error leads to different places: platform 0 gets the e-mail window, platform 1 the
    // phone's login window, and platform 7 is told that the connection is lost. A closed account
    // has a text of its own.
    const struct {
        const char* platform;
        int error;
        // What the player then sees, and reads if it is a dialog.
        const char *place, *text;
    } CASES[] = {
        {"0", ErrorCode::LOGIN_ERROR, "CharacterLoginEmailWindow/loginBtn", nullptr},
        {"1", ErrorCode::LOGIN_ERROR, "CharacterLoginWindow/loginBtn", nullptr},
        {"7", ErrorCode::LOGIN_ERROR, "DialogWindow/descTxt", LOST},
        {"1", ErrorCode::BANNED, "DialogWindow/descTxt", "This account has been closed."},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.platform);
        world.faults().set("4.1", {Fault::REFUSE, each.error});
        Player player(world, {.parameters = on(each.platform)});
        chooseWorld(player);
        EXPECT_TRUE(player.see(each.place));
        EXPECT_FALSE(player.sees("LoadingWindow"));
        // Rows without a text compare two empty strings, which also avoids building a string from
        // a null pointer.
        EXPECT_EQ(each.text ? player.text(each.place) : "", each.text ? each.text : "");
    }
}

TEST_F(StartTest, AnEmailAccountIsMadeAndRemembered) {
    const std::string window = "CharacterLoginEmailWindow";
    {
        // The inner scope destroys this player before the next one is made, as if the game had
        // been closed and started again.
        Player player(world);
        chooseWorld(player);
        createAccount(player, "wick@lampwick.org");
        ASSERT_TRUE(player.until(playing));
        const int character = playing();

        Main::PROJECT()->doLogout();
        ASSERT_TRUE(player.see(window));
        EXPECT_TRUE(player.sees("GameBackground"));
        EXPECT_EQ(player.text(window + "/passwordTxt"), "");
        // The refused attempt leaves the form open, so it has to be closed before the login window
        // can be used.
        createAccount(player, "wick@lampwick.org");
        EXPECT_EQ(read(player), "There is already an account with this e-mail address.");
        player.press("CharacterCreateWindow/closeBtn");
        // Differs from the right password only in its first letter, which shows that upper and
        // lower case count.
        logIn(player, "moth");
        EXPECT_EQ(read(player), "The e-mail address or the password is not right.");
        EXPECT_EQ(player.text(window + "/emailTxt"), "wick@lampwick.org");
        logIn(player, "Moth");
        ASSERT_TRUE(player.until(playing));
        // The same id proves that the login found the old account instead of making another.
        EXPECT_EQ(playing(), character);

        // After a lost connection, unlike after a logout, choosing the world is enough: no
        // password is typed.
        ServerExtension::disconnect();
        EXPECT_EQ(read(player), LOST);
        chooseWorld(player);
        EXPECT_TRUE(player.until(playing));
    }
    // Only the kept settings connect this player with the one before, so getting in without a form
    // shows that the login was saved.
    Player player(world, {.keepSettings = true});
    chooseWorld(player);
    EXPECT_TRUE(player.until(playing));
}

TEST_F(StartTest, APhoneTriesWhatWasUsedTheLastTime) {
    // The rows run one after another in the same game, so they also show that a failed or
    // cancelled sign-in does not spoil the next.
    const struct {
        int platform;
        LocalKit::Outcome outcome;
        // None when the login succeeds; an empty one only shows the window.
        const char* error;
    } CASES[] = {
        {AppInfo::PLATFORM_IOS, LocalKit::SUCCEED, nullptr},
        {AppInfo::PLATFORM_GOOGLE_PLAY, LocalKit::SUCCEED, nullptr},
        {AppInfo::PLATFORM_GOOGLE_PLAY, LocalKit::FAIL, LocalGamesServices::FAILURE},
        {AppInfo::PLATFORM_GOOGLE_PLAY, LocalKit::CANCEL, ""},
        {AppInfo::PLATFORM_GOOGLE_PLAY, LocalKit::SUCCEED, nullptr},
        {AppInfo::PLATFORM_FACEBOOK, LocalKit::SUCCEED, nullptr},
        {AppInfo::PLATFORM_FACEBOOK, LocalKit::CANCEL, "Your platform did not sign you in. Please try again."},
        {AppInfo::PLATFORM_FERNWICK, LocalKit::SUCCEED, "Fernwick is not available on this device."},
        {-1, LocalKit::SUCCEED, ""},
    };
    Player player(world, {.parameters = on("1")});
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.platform);
        // Stands for the choice of an earlier session and has to be set before the world is
        // chosen, which starts the login.
        saveState().setLoginPlatform(each.platform);
        local<LocalGamesServices>(services().gamesServices).outcome = each.outcome;
        local<LocalSocialKit>(services().social).outcome = each.outcome;
        chooseWorld(player);
        // Tests the pointer and not the text: an empty error still means that the login window is
        // expected, only without a dialog.
        if (each.error)
            EXPECT_TRUE(player.see("CharacterLoginWindow/loginBtn"));
        else
            EXPECT_TRUE(player.until(playing));
        EXPECT_EQ(player.sees("DialogWindow") ? read(player) : "", each.error ? each.error : "");
        // Brings every row back to the list of worlds without a dialog, whether its login
        // succeeded or not.
        ServerExtension::disconnect({.relog = true});
    }
}

TEST_F(StartTest, AChannelLogsInAndOut) {
    Player player(world, {.parameters = on("1")});
    LocalChannel& channel = localChannel();
    channel.outcome = LocalKit::FAIL;
    chooseWorld(player);
    EXPECT_TRUE(player.see("CharacterLoginWindow/loginBtn"));
    // The JSON breaks off in the middle of a string and cannot be parsed, so the name known before
    // has to stay.
    channel.report("getChannelName", R"({"channelName": "op)");
    EXPECT_EQ(saveState().channelName(), channel.name) << "a broken answer changes nothing";
    channel.outcome = LocalKit::SUCCEED;
    player.press("CharacterLoginWindow/loginBtn");
    ASSERT_TRUE(player.until(playing));
    const int first = playing();

    // A refused logout leaves nothing behind.
    world.faults().set("4.4", {Fault::REFUSE, ErrorCode::LOGIN_ERROR});
    // The fault makes the logout fail that a switch begins with. The first account plays on, and
    // the login further down shows that "another" was not remembered either.
    channel.report("channelSwitchAccount", R"({"uid": "another", "uname": "Tallow"})");
    read(player);
    EXPECT_EQ(playing(), first);
    world.faults().clear();
    channel.report("channelLogout");
    player.press("CharacterLoginWindow/loginBtn");
    ASSERT_TRUE(player.until(playing));
    EXPECT_EQ(playing(), first);
    player.step(1);

    channel.report("channelSwitchAccount", R"({"uid": "another", "uname": "Tallow"})");
    // No character is playing for a moment during the switch, so a mere difference from the first
    // id would already be true at 0.
    ASSERT_TRUE(player.until([&] { return playing() && playing() != first; }));
    EXPECT_FALSE(player.sees("CharacterLoginWindow"));

    // Any other channel leaves the login to the game.
    channel.name = "Xiaomi";
    channel.report("channelLogout");
    EXPECT_TRUE(player.see("CharacterLoginEmailWindow/closeBtn"));
    player.step(1);
    // The back key goes one step at a time: from the login to the list of worlds, and from there
    // out of the game.
    player.key(SDLK_AC_BACK);
    EXPECT_TRUE(player.see("ServerSelectWindow"));
    player.step(1);
    player.key(SDLK_AC_BACK);
    EXPECT_TRUE(player.application().quitting()) << "the channel ends the game";
}

// Whatever is under way when the channel speaks. The game server answers late.
TEST_F(StartTest, TheAccountPlaysThatTheChannelNamedLast) {
    Player player(world, {.parameters = on("1")});
    LocalChannel& channel = localChannel();
    std::string last;
    // Owner of the listeners below; the reference keeps it for the whole test.
    const Ref<Object> ear = make<Object>();
    for (const auto& type : {AndroidBillingEvent::LOGIN_SUCCEEDED, AndroidBillingEvent::CHANNEL_SWITCH_ACCOUNT})
        AndroidIAB::androidIAB().on(type, ear.get(), [&](const auto& event) { last = event.text("uid"); });
    // Asks both sides: the server must have a session for the account named last, and the client
    // must be playing that same account. Looking at one side alone would miss a client that shows
    // one account while the server serves another.
    const auto lastPlays = [&] {
        const world::Player* account = world.game().accounts().platformPlayer(AppInfo::PLATFORM_ANDROID, last);
        return account && account->session && playing() == account->id();
    };
    constexpr const char *OUT = "channelLogout", *SWITCH = "channelSwitchAccount", *IN = "loginSucceeded";
    // Kept in a string of its own, because the table stores a pointer into it.
    const std::string first = AppInfo::getUID();
    const std::vector<std::pair<const char*, const char*>> CASES[] = {
        {{SWITCH, "second"}},
        {{OUT, ""}, {IN, first.c_str()}},
        {{OUT, ""}, {SWITCH, "second"}},
        {{SWITCH, "second"}, {OUT, ""}},
        {{SWITCH, "second"}, {SWITCH, "third"}},
        {{SWITCH, "second"}, {IN, "third"}},
    };
    world.faults().set("4", {Fault::DELAY, 400});
    for (const auto& events : CASES)
        for (double moment = 0; moment < 2; moment += 0.25) {
            // Set anew in each round, since the events of the round before may have changed it.
            saveState().setLoginPlatform(AppInfo::PLATFORM_ANDROID);
            chooseWorld(player);
            player.step(moment);
            SCOPED_TRACE(fmt::format("{} events, the last {}, after {} s", events.size(), events.back().first, moment));
            // There is no step between the events, so a second one arrives while the first is
            // still being dealt with.
            for (const auto& [status, user] : events)
                channel.report(status, fmt::format(R"({{"uid": "{}", "uname": "Tallow"}})", user));
            player.step(3);
            EXPECT_TRUE(lastPlays());
            EXPECT_FALSE(player.sees("DialogWindow") || player.sees("LoadingWindow"));
            ServerExtension::disconnect({.relog = true});
        }
}

// A Google Play sign-in is under way when the channel names an account. Whichever finishes last,
// the channel's account has to be the one that plays.
TEST_F(StartTest, ASignInThatEndsLateReplacesNobody) {
    world.faults().set("4", {Fault::DELAY, 1000});
    for (const char* status : {"loginSucceeded", "channelSwitchAccount"})
        for (double moment = 0; moment < 2; moment += 0.2) {
            SCOPED_TRACE(fmt::format("{} after {} s", status, moment));
            Player player(world, {.parameters = on("1")});
            saveState().setLoginPlatform(AppInfo::PLATFORM_GOOGLE_PLAY);
            chooseWorld(player);
            player.step(moment);
            localChannel().report(status, R"({"uid": "second", "uname": "Tallow"})");
            player.step(5);
            const world::Player* second = world.game().accounts().platformPlayer(AppInfo::PLATFORM_ANDROID, "second");
            // Ends the test here on failure, because the next check reads through the pointer.
            ASSERT_TRUE(second && second->session);
            EXPECT_EQ(playing(), second->id());
        }
}

}  // namespace
