/*
 * Runs the game's connection against a test server in the same process, with a clock that the
 * tests move by hand. A listener writes what the game is told into a log, and the tests compare
 * the whole log, so an event that is missing, repeated or out of order shows. They cover how
 * messages find their listeners and requests, when a connection ends, and when a day does. The
 * connection, clock and time zone are static or belong to the process, so the fixture sets them up
 * and puts them back around each test.
 */
#include <gtest/gtest.h>

#include "dalcs/GameDALC.h"
#include "extensions/Timeout.h"
#include "localworld/Dates.h"
#include "model/utility/Times.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "tests/unit/extensions/TestServer.h"

namespace {

// Notes what the connection tells the game, and two of the server's commands.
struct Game : Object {
    void created() override {
        ServerExtension::DISPATCHER().addEventListener(ServerEvent::CLOSE, this, &Game::onClose);
        ServerExtension::DISPATCHER().addEventListener(ServerEvent::DAY_CHANGE, this, &Game::onDayChange);
        ServerExtension::DISPATCHER().addEventListener(ServerEvent::IDLE, this, &Game::onIdle);
        GameDALC::addEventListener(GameDALC::ENTER_BATTLE, this, &Game::onBattle);
        GameDALC::addEventListener(GameDALC::ENTER_INSTANCE, this, &Game::onInstance);
    }
    // The reason follows without a blank: a plain loss reads "closed ", and one with the error "!"
    // reads "closed! ".
    void onClose(const ServerEvent& event) { log += "closed" + event.disconnect.error + " "; }
    void onDayChange() { log += "day "; }
    void onIdle() { log += "idle "; }
    void onBattle(const DALCEvent&) { log += "battle "; }
    void onInstance(const DALCEvent& event) {
        log += "instance" + std::to_string(event.message.get(wire::INSTANCE_ID)) + " ";
    }
    void onAny() { messages++; }

    std::string log;
    int messages = 0;
};

// In this notation the sign is turned round: UTC-8 is eight hours ahead of UTC, and EST5 below is
// five behind.
constexpr const char* EIGHT_HOURS_AHEAD = "UTC-8";

// Null removes the variable again. The C library takes the change over with tzset.
void setZone(const char* zone) {
    zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
    tzset();
}

class ServerExtensionTest : public testing::Test {
protected:
    ServerExtensionTest() {
        setZone(EIGHT_HOURS_AHEAD);
        ServerExtension::init();
        game = make<Game>();
        EXPECT_TRUE(server->enter());
    }
    ~ServerExtensionTest() override {
        ServerExtension::init();
        ServerClock::resetDate();
        RunClock::reset();
        setZone(nullptr);
    }

    // Goes in beats of at most a second and runs the timers after each, so that timers started on
    // the way get their turn: 2500 becomes 1000, 1000 and 500.
    void pass(std::int64_t milliseconds) {
        constexpr std::int64_t BEAT = 1000;
        for (; milliseconds > 0; milliseconds -= BEAT) {
            RunClock::step(std::min(milliseconds, BEAT));
            Timers::run();
        }
    }
    // Returns when it has arrived.
    void says(const std::string& message, const char* extension = ServerExtensions::SERVER_EXTENSION) {
        ServerExtension::client().addEventListener(ConnectionEvent::EXTENSION_RESPONSE, game.get(), &Game::onAny);
        // It is enough that the count grows, so it does not matter how many times one message is
        // counted.
        const int before = game->messages;
        server->say(message, extension);
        ASSERT_TRUE(server->comes([&] { return game->messages > before; }));
    }

    Ref<TestServer> server = make<TestServer>();
    Ref<Game> game;
};

TEST_F(ServerExtensionTest, HandsMessagesToTheirFamilyAndDropsTheRest) {
    // Only the first has a known family and action on the right extension. The others have an
    // unknown or missing family, no action, an action that is text or far out of range, or come
    // from another extension. Each is waited for, so the short log means that they were dropped
    // and not that they are late.
    says("{dal0: 0, act0: 2, ins0: 4}");
    says("{dal0: 18, act0: 2}");
    says("{dal0: -2, act0: 2}");
    says("{act0: 0}");
    says("{dal0: 0}");
    says("{dal0: 0, act0: \"0\"}");
    says("{dal0: 0, act0: 1000000}");
    says("{dal0: 0, act0: 2, ins0: 5}", ServerExtensions::INSTANCE_EXTENSION);
    EXPECT_EQ(game->log, "instance4 ");
}

TEST_F(ServerExtensionTest, GivesEachAnswerToTheOldestRequestThatAsksForIt) {
    std::string log;
    const auto ask = [&](const char* name, int instance, Object* owner) {
        GameDALC::doEnterInstance(instance)->then(owner, [&log, name](const Message& answer) {
            log += name + std::to_string(answer.get(wire::ERROR_CODE)) + " ";
        });
    };
    // The window dies on return, before any answer. Its callback must not run, but the server will
    // answer all the same, so the request keeps its place in the queue.
    const auto askAndClose = [&](int instance) {
        const Ref<Object> window = make<Object>();
        ask("closed", instance, window.get());
    };
    ask("first", 1, game.get());
    askAndClose(2);
    ask("last", 1, game.get());
    Turn::end();
    // Another action than the one asked for, so it uses up no request. Then 1 goes to first, 2 to
    // the closed window and is lost, 3 to last, and 4 finds nobody waiting.
    says("{dal0: 0, act0: 5, err0: 9}");
    says("{dal0: 0, act0: 2, err0: 1}");
    says("{dal0: 0, act0: 2, err0: 2}");
    says("{dal0: 0, act0: 2, err0: 3}");
    says("{dal0: 0, act0: 2, err0: 4}");
    EXPECT_EQ(log, "first1 last3 ");
    EXPECT_FALSE(RequestFamily::busy());

    // A window that is opened again takes the first answer to its question. The second is for nobody.
    log.clear();
    askAndClose(1);
    Turn::end();
    ask("again", 1, game.get());
    ask("other", 2, game.get());
    // Here 1 goes to again, 2 is the spare answer to the repeated question and is dropped, and 3
    // reaches other.
    says("{dal0: 0, act0: 2, err0: 1}");
    says("{dal0: 0, act0: 2, err0: 2}");
    says("{dal0: 0, act0: 2, err0: 3}");
    EXPECT_EQ(log, "again1 other3 ");

    // One that was never answered does not shift all others.
    log.clear();
    askAndClose(2);
    Turn::end();
    // Six seconds are enough for the closed window's request to lose its place, so the next answer
    // goes to next.
    pass(6000);
    ask("next", 1, game.get());
    says("{dal0: 0, act0: 2, err0: 1}");
    ask("lost", 1, game.get());
    // A request whose owner still lives is given up after the full timeout, and last then gets the
    // answer instead of lost.
    pass(ServerExtension::TIMEOUT_MILLISECONDS + 1);
    ask("last", 1, game.get());
    says("{dal0: 0, act0: 2, err0: 2}");
    EXPECT_EQ(log, "next1 last2 ");
}

TEST_F(ServerExtensionTest, ForgetsRequestsWithTheConnectionAndTellsItsEndOnce) {
    bool answered = false;
    GameDALC::doEnterInstance(1)->then(game.get(), [&](const Message&) { answered = true; });
    EXPECT_TRUE(RequestFamily::busy());
    server->peer->disconnect();
    EXPECT_TRUE(server->comes([&] { return game->log == "closed "; }));
    EXPECT_FALSE(ServerExtension::connected() || RequestFamily::busy() || GameDALC::family().waiting());
    GameDALC::doIdleResponse();

    // Leaving by itself is told with its reason, and not once more as a loss.
    ASSERT_TRUE(server->enter());
    ServerExtension::disconnect({.error = "!"});
    EXPECT_TRUE(server->comes([&] { return !ServerExtension::connected(); }));
    EXPECT_EQ(game->log, "closed closed! ");
    ASSERT_TRUE(server->enter());
    // This would answer the request of the first connection. That one was forgotten, so the
    // message is heard as an event only, with a missing instance read as 0.
    says("{dal0: 0, act0: 2}");
    EXPECT_EQ(game->log, "closed closed! instance0 ");
    EXPECT_FALSE(answered);
}

TEST_F(ServerExtensionTest, EndsWhenTheServerFallsSilent) {
    Timeout unanswered, answered, leftOver;
    unanswered.start();
    pass(20000);
    // Starting again restarts the wait: 40 seconds into the test it has lasted 20, and the last 10
    // seconds bring it to 30.
    unanswered.start();
    answered.start();
    pass(20000);
    leftOver.start();
    // Neither a push nor the end of another wait stops it.
    says("{dal0: 18, act0: 0}");
    answered.stop();
    RunClock::step(3600000);  // the device sleeps
    EXPECT_EQ(game->log, "");
    pass(10000);
    EXPECT_EQ(game->log, "closed ");

    ASSERT_TRUE(server->enter());
    // The wait left over from the old connection does not count against the new one, and this one
    // was stopped, so 30 seconds pass quietly.
    answered.start();
    answered.stop();
    pass(30000);
    EXPECT_EQ(game->log, "closed ");
}

TEST_F(ServerExtensionTest, EndsWhenThePlayerHasGone) {
    GameDALC::doIdleResponse();
    // Nothing is watched until an idle timer has been started.
    pass(5000);
    EXPECT_EQ(game->log, "");

    ServerExtension::startIdleTimer(1000);
    pass(900);
    // A request of the player starts the second anew, so 1800 milliseconds go by without a word.
    GameDALC::doIdleResponse();
    pass(900);
    // The lengths never change, and what the game sends by itself is no sign of life.
    ServerExtension::startIdleTimer(5000);
    pass(900);
    // The last argument marks a message that the player did not cause. The 900 milliseconds before
    // it still count, and 100 more complete the second.
    ServerExtension::send({}, 0, ServerExtensions::SERVER_EXTENSION, false);
    EXPECT_EQ(game->log, "");
    pass(100);
    EXPECT_EQ(game->log, "idle ");

    // Only whoever has asked the player can call it off.
    ServerExtension::startIdleDisconnectTimer(500);
    ServerExtension::stopIdleDisconnectTimer();
    pass(600);
    EXPECT_EQ(game->log, "idle ");
    ServerExtension::startIdleDisconnectTimer(500);
    // An ordinary request does not call off the countdown, which still ends after its 500
    // milliseconds.
    GameDALC::doPlayersOnline();
    pass(500);
    EXPECT_EQ(game->log, "idle closed ");
    // Nobody is watched any more.
    pass(5000);
    EXPECT_EQ(game->log, "idle closed ");
}

TEST_F(ServerExtensionTest, EndsTheDayInTheDevicesTimeZone) {
    RunClock::step(0);
    // In this zone it is 23:59:59, one second before midnight. At midnight itself a whole day is
    // left, not zero.
    ServerExtension::setDate(*Util::parseDate("2023/11/14 15:59:59 GMT"));
    EXPECT_EQ(ServerExtension::getMillisecondsTillDayEnds(), 1000);
    pass(1000);
    EXPECT_EQ(ServerExtension::getMillisecondsTillDayEnds(), 86400000);
    EXPECT_EQ(ServerExtension::getSecondsTillDayEnds(), 86400);

    // A world elsewhere names no zone, and so the client counts its days.
    setZone("EST5");
    const std::string date = dateFromNow();
    const int day = dayOf(now());
    setZone(EIGHT_HOURS_AHEAD);
    EXPECT_EQ(ServerClock::dayOf(*Util::parseDate(date)), day);
}

// Polls come every 600 seconds from setDate. With 1 or 300 seconds left, the first poll tells of
// the new day. With 595 left, that poll falls only 5 seconds after midnight and is silent, so the
// one at 1200 tells, 605 after midnight.
TEST_F(ServerExtensionTest, TellsOfANewDayWithTheNextPollOfTenMinutes) {
    const struct { int loginBefore, toldAfter; } cases[] = {{1, 599}, {300, 300}, {595, 605}};
    for (const auto& [loginBefore, toldAfter] : cases) {
        SCOPED_TRACE(loginBefore);
        game->log.clear();
        ServerExtension::setDate(*Util::parseDate("2023/11/15") - 1000 * loginBefore);
        // Stops one second short of the expected poll, so that telling too early fails as well.
        pass(1000 * (loginBefore + toldAfter) - 1000);
        EXPECT_EQ(game->log, "");
        pass(1000);
        EXPECT_EQ(game->log, "day ");
        // Six more polls in the same day must not tell of it again.
        pass(3600'000);
        EXPECT_EQ(game->log, "day ");
    }
}

TEST(ServerExtension, HashesAsTheServerDoes) {
    EXPECT_EQ(ServerExtension::generateHash("secret"), "e131a2cc83dfd0c715acfb874569d680");
}

}  // namespace
