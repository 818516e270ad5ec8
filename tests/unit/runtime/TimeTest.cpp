/*
 * Checks delayed calls, repeating timers and easing curves without waiting for real time. The
 * clock moves only when pass() steps it, which then runs the calls that have fallen due and ends
 * the turn. sign() and Counter write letters and numbers to a log, so that one string shows what
 * ran, how often and in which order. Calls belong to an owner and must end with it.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <memory>
#include <string>

#include "runtime/time/Ease.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

constexpr double WEEK = 7 * 24 * 3600 * 1000.0;

struct TimerTest : testing::Test {
    void SetUp() override { RunClock::step(0); }
    void TearDown() override {
        // Calls still waiting may hold this fixture, so they are dropped before its members go.
        Timers::clear();
        RunClock::reset();
    }
    // The time has to move before the calls run, and the turn ends last, as after any pass: the
    // tests count on dropped objects being gone by then.
    void pass(std::int64_t milliseconds) {
        RunClock::step(milliseconds);
        Timers::run();
        Turn::end();
    }
    std::function<void()> sign(char letter) {
        return [this, letter] { log += letter; };
    }

    Ref<Object> owner = make<Object>();
    std::string log;
};

struct Counter : EventDispatcher {
    explicit Counter(Timer* timer) : timer(timer) {
        timer->addEventListener(Timer::TIMER, this, &Counter::onTimer);
        timer->addEventListener(Timer::TIMER_COMPLETE, this, &Counter::onComplete);
    }
    void onTimer() {
        log += std::to_string(timer->currentCount());
        if (inTimer)
            inTimer();
    }
    // A timer must already stand still when it tells that it is complete; "?" in the log shows one
    // that does not.
    void onComplete() { log += timer->running() ? "?" : "!"; }

    Timer* timer;
    std::string log;
    std::function<void()> inTimer;
};

TEST_F(TimerTest, CallsRunLaterAndInTheOrderInWhichTheyFallDue) {
    Timers::after(20, owner.get(), sign('c'));
    Timers::after(10, owner.get(), sign('b'));
    Timers::after(10, owner.get(), [this] {
        log += '(';
        // Due at once, but added while calls are running, so it waits for the next pass: ")" is
        // missing after pass(50).
        Timers::after(0, owner.get(), sign(')'));
    });
    // A negative delay counts as due at once, and comes before those added earlier with a longer
    // delay.
    Timers::after(-5, owner.get(), sign('a'));
    Timers::after(3 * WEEK, owner.get(), sign('w'));
    EXPECT_EQ(log, "");
    pass(0);
    EXPECT_EQ(log, "a");
    EXPECT_EQ(Timers::untilNext(), 10);
    pass(50);
    EXPECT_EQ(log, "ab(c");
    pass(0);
    EXPECT_EQ(log, "ab(c)");
    // 50 ms have passed, so this stops 1 ms before the three weeks are over.
    pass(std::int64_t(3 * WEEK) - 51);
    EXPECT_EQ(log, "ab(c)");
    EXPECT_EQ(Timers::untilNext(), 1);
    pass(1);
    EXPECT_EQ(log, "ab(c)w");
    // Below zero means that no call is waiting.
    EXPECT_LT(Timers::untilNext(), 0);
}

TEST_F(TimerTest, CallsEndWithTheirOwnerAndLetGoOfWhatTheyHold) {
    Ref<Object> other = make<Object>(), kept = make<Object>();
    Weak<Object> watched = kept;
    // This call alone holds the object after the reset below. When its owner goes at 1 ms, the
    // object must go too, not a week later.
    Timers::after(WEEK, other.get(), [kept, this] { log += '?'; });
    kept.reset();
    Timers::after(1, owner.get(), [&] { other.reset(); });
    Timers::after(2, other.get(), sign('?'));
    Timers::after(3, owner.get(), sign('x'));
    pass(1);
    EXPECT_FALSE(watched);
    pass(1);
    // At 2 ms, just before "x" would fall due.
    cancelCallbacks(owner.get());
    pass(1);
    EXPECT_EQ(log, "");
}

TEST_F(TimerTest, WhatACallHoldsMayStopOtherTimersAsItGoes) {
    Ref<Object> leaving = make<Object>();
    for (int i = 0; i < 4; ++i) {
        const auto limit = make<Timer>(10, 1);
        limit->on(Timer::TIMER, owner.get(), sign('?'));
        // A shared pointer runs its deleter even for nullptr, so the timer stops when the last
        // copy of wait is gone, and that copy is in the call below.
        const std::shared_ptr<void> wait(nullptr, [limit](void*) { limit->stop(); });
        Timers::after(10, owner.get(), sign(char('a' + i)));
        Timers::after(10, leaving.get(), [wait] {});
        limit->start();
    }
    // Drops four calls at once, and each stops a timer while it is being dropped. The calls of the
    // other owner must stay, in their order, and no "?" may come.
    leaving = nullptr;
    Turn::end();
    pass(10);
    EXPECT_EQ(log, "abcd");
}

TEST_F(TimerTest, RepeatsKeepTheirBeatAndDoNotPileUp) {
    Ref<Timer> timer = make<Timer>(100);
    Ref<Counter> counter = make<Counter>(timer.get());
    timer->start();
    for (int i = 0; i < 10; ++i)
        pass(33);  // 330 ms in all
    // Due at 100, 200 and 300, told in the passes that reach 132, 231 and 330. The next stays due
    // at 400, not 430.
    EXPECT_EQ(counter->log, "123");
    // An hour late, the timer fires once and does not make up for what it missed.
    pass(3600'000);
    pass(0);
    EXPECT_EQ(counter->log, "1234");
    // The new delay counts from here: nothing after 49 ms, the fifth call after 50.
    timer->setDelay(50);
    pass(49);
    EXPECT_EQ(counter->log, "1234");
    pass(1);
    timer.reset();  // counter's pointer dangles from here on, and nothing may follow it
    Turn::end();
    pass(1000);
    EXPECT_EQ(counter->log, "12345");
}

TEST_F(TimerTest, CompletesAfterTheLastRepeatUnlessItsListenerChangedThat) {
    // Two repeats of 10 ms each. Stopping in the first leaves "1" without completion. Starting
    // anew in the second counts from 1 again, so completion comes only after the second "2".
    struct {
        std::function<void(Timer&)> inTimer;
        std::string log;
    } cases[] = {
        {[](Timer&) {}, "12!"},
        {[](Timer& timer) { timer.stop(); }, "1"},
        {[count = 0](Timer& timer) mutable {
             if (++count == 2) {
                 timer.reset();
                 timer.start();
             }
         },
         "1212!"},
    };
    for (auto& [inTimer, expected] : cases) {
        Ref<Timer> timer = make<Timer>(10, 2);
        Ref<Counter> counter = make<Counter>(timer.get());
        counter->inTimer = [&] { inTimer(*timer); };
        timer->start();
        for (int i = 0; i < 6; ++i)
            pass(10);
        EXPECT_EQ(counter->log, expected);
    }
}

TEST(Ease, CurvesJoinTheirEndsAndGoOverThemWhereTheyShould) {
    using namespace ease;
    for (Ease curve : {linear, quintOut, backIn, backOut, quadInOut, cubicInOut, quartInOut, quintInOut, sineInOut,
                       expoInOut, circInOut, backInOut, bounceInOut, elasticInOut}) {
        EXPECT_NEAR(curve(0), 0, 1e-3);
        EXPECT_NEAR(curve(1), 1, 1e-3);
        // A thousand small steps, none of which may change the value by 0.04 or more.
        for (double share = 0; share < 1; share += 0.001)  // no jumps
            EXPECT_LT(std::abs(curve(share + 0.001) - curve(share)), 0.04);
    }
    // Each symmetric curve at a quarter of the time, and the lowest and highest points of the ones that swing.
    EXPECT_NEAR(quintOut(0.5), 0.96875, 1e-9);
    // 16 * 0.25^5 = 0.015625; the exponential curve below gives the same, 2^-5 / 2.
    EXPECT_NEAR(quintInOut(0.25), 0.015625, 1e-9);
    EXPECT_NEAR(sineInOut(0.25), 0.146447, 1e-6);
    EXPECT_NEAR(expoInOut(0.25), 0.015625, 1e-9);
    EXPECT_NEAR(circInOut(0.25), 0.066987, 1e-6);
    EXPECT_NEAR(backIn(0.42), -0.1, 1e-3);
    // backOut mirrors backIn: 1 - 0.42 = 0.58, and 1 - (-0.1) = 1.1.
    EXPECT_NEAR(backOut(0.58), 1.1, 1e-3);
    EXPECT_NEAR(backInOut(0.25), -0.0996, 1e-3);
    EXPECT_NEAR(bounceInOut(0.25), 0.1171875, 1e-6);
    EXPECT_NEAR(elasticInOut(0.25), 0.01197, 1e-4);
}

}  // namespace
