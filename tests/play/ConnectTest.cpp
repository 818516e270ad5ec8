/*
 * Takes a client from loading its settings to playing a character, against a world run by the test
 * itself. Each event or answer adds a word to the Player's log, and leadsTo runs one step and
 * compares the log with what that step should have added. The steps build on each other: settings,
 * connection, login, tables, then play. The tests go through them once undisturbed, once with
 * refusals in between, and once for each step with the world stopped just before it.
 */
#include "dalcs/UserDALC.h"
#include "extensions/ServerExtension.h"
#include "localworld/game/GameServer.h"
#include "model/book/Books.h"
#include "model/platform/AppInfo.h"
#include "model/xml/XMLBook.h"
#include "server/ErrorCode.h"
#include "tests/play/WorldClient.h"

namespace {

// Takes the steps from nothing to a logged-in player, and notes what comes of each.
struct Player : Object {
    // The world must have been started already, because the address of the settings is read from
    // its start parameters. ServerExtension is initialised before the listeners are added, so that
    // they are attached to the client that will be used.
    explicit Player(const LocalWorld& world) : settings(world.startParameters().at("serverUrl") + "lampwick-1.xml") {
        ServerExtension::init();
        ServerExtension::DISPATCHER().addEventListener(ServerEvent::CLOSE, this, &Player::onClosed);
        MessageConnection& client = ServerExtension::client();
        client.addEventListener(ConnectionEvent::SETTINGS_LOADED, this, &Player::onSettings);
        // Settings that cannot be loaded are noted with the same word as a closed connection, so a
        // vanished world reads alike at whichever step it is noticed.
        client.addEventListener(ConnectionEvent::SETTINGS_FAILED, this, &Player::onClosed);
        client.addEventListener(ConnectionEvent::CONNECTION, this, &Player::onConnection);
        client.addEventListener(ConnectionEvent::LOGIN, this, &Player::onLogin);
        client.addEventListener(ConnectionEvent::LOGIN_ERROR, this, &Player::onLoginError);
    }

    void onSettings() { log += "settings "; }
    void onConnection(const ConnectionEvent& event) { log += event.success() ? "connected " : "ended "; }
    void onLogin(const ConnectionEvent& event) {
        log += "entered ";
        // The tables may come along with the login, which then gives "entered tables ". Without
        // them only "entered " is noted and askForTables has to fetch them.
        if (event.message().has(wire::XMLS))
            build(event.message());
    }
    void onLoginError(const ConnectionEvent& event) { log += event.text() + " "; }
    void onClosed() { log += "ended "; }

    void askForTables() {
        UserDALC::doLoadXMLs()->then(this, [this](const Message& answer) { build(answer); });
    }
    // Used for tables from either source. The books are initialised even if the tables were not
    // whole; the log then says "broken ", which matches no expected result.
    void build(const Message& tables) {
        const bool whole = XMLBook::fromMessage(tables);
        Books::init();
        log += whole ? "tables " : "broken ";
    }
    void play() {
        UserDALC::doLoginPlatform(AppInfo::PLATFORM_LOCAL, "wren", "Wren")->then(this, [this](const Message& answer) {
            const int error = answer.get(wire::ERROR_CODE);
            // Zero means success. Any other code becomes part of the word, as in "refused35 ".
            log += error ? "refused" + std::to_string(error) : "plays";
            log += " ";
        });
    }

    const std::string settings;
    std::string log;
};

struct ConnectTest : testing::Test {
    void SetUp() override { enterWorld(); }
    // The connection, books, requests and timers are shared by the whole process and outlive the
    // fixture, so they are reset here for the next test. The player is released while the world
    // still stands.
    void TearDown() override {
        ServerExtension::init();
        player.reset();
        world.stop();
        Books::clear();
        Http::clear();
        Timers::clear();
        Turn::end();
    }
    // The order counts, since the Player reads the address of the started world. On a repeated
    // call the new Player is complete before the old one is released.
    void enterWorld() {
        world.start();
        player = make<Player>(world);
    }

    // Does something, and waits until this and nothing else has come of it.
    template <class Step>
    testing::AssertionResult leadsTo(const std::string& result, const Step& step) {
        // The expected log is fixed before the step runs, because a step may write to it at once.
        // The wait ends on length alone: after "settings " (9 characters), "connected " is awaited
        // until there are 19. Wrong words of that length therefore end the wait too, and the
        // comparison then fails and prints them.
        const std::string expected = player->log + result;
        step();
        comes([&] { return player->log.size() >= expected.size(); });
        return player->log == expected ? testing::AssertionSuccess() : testing::AssertionFailure() << player->log;
    }

    LocalWorld world;
    Ref<Player> player;
};

TEST_F(ConnectTest, LeadsToALoggedInPlayer) {
    ASSERT_TRUE(leadsTo("settings ", [&] { ServerExtension::load(player->settings); }));
    ASSERT_TRUE(leadsTo("connected ", ServerExtension::connect));
    ASSERT_TRUE(leadsTo("entered tables ", ServerExtension::login));
    ASSERT_TRUE(leadsTo("plays ", [&] { player->play(); }));
}

TEST_F(ConnectTest, GoesOnAfterARefusal) {
    ASSERT_TRUE(leadsTo("settings ", [&] { ServerExtension::load(player->settings); }));
    ASSERT_TRUE(leadsTo("connected ", ServerExtension::connect));
    // A refused login leaves the connection usable: the proper login follows without connecting
    // again.
    ASSERT_TRUE(leadsTo("There is no such zone. ", [] { ServerExtension::client().login("Elsewhere", {}); }));
    ASSERT_TRUE(leadsTo("entered tables ", ServerExtension::login));
    world.faults().set("4.1", {Fault::REFUSE, ErrorCode::BANNED});
    ASSERT_TRUE(leadsTo("refused35 ", [&] { player->play(); }));
    world.faults().clear();
    ASSERT_TRUE(leadsTo("plays ", [&] { player->play(); }));
}

TEST_F(ConnectTest, NoticesOnceThatTheWorldHasGone) {
    const std::pair<const char*, std::function<void()>> steps[] = {
        {"settings ", [&] { ServerExtension::load(player->settings); }},
        {"connected ", ServerExtension::connect},
        {"entered ", ServerExtension::login},
        {"tables ", [&] { player->askForTables(); }},
        {"plays ", [&] { player->play(); }},
    };
    // Each round ends one step later. With end = 2, settings and connection succeed, the world
    // stops, and the login must lead to "ended ".
    for (std::size_t end = 0; end < std::size(steps); ++end) {
        // Keeps the tables out of the login's answer, so that "entered " and "tables " are
        // separate steps and the world can vanish between them.
        world.game().archiveAtOnce = false;
        for (std::size_t i = 0; i < end; ++i)
            ASSERT_TRUE(leadsTo(steps[i].first, steps[i].second));
        world.stop();
        EXPECT_TRUE(leadsTo("ended ", steps[end].second));
        // Gives a second notice of the same loss the chance to arrive; the log must still end with
        // a single "ended ".
        for (int i = 0; i < 10; ++i)
            MessageStream::run(1);
        EXPECT_TRUE(player->log.ends_with("ended ") && !player->log.ends_with("ended ended ")) << player->log;
        EXPECT_FALSE(ServerExtension::connected());
        enterWorld();
    }
}

}  // namespace
