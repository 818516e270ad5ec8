/*
 * Moves sprites with Tween on a clock that advances only when a test says so. frames() plays the
 * part of the main loop: it steps the clock, runs the timers and then sends the frame event on
 * which movements advance. Completion callbacks made by sign() append a letter to log, so its text
 * shows which movements arrived and in which order; a question mark stands for one that must never
 * complete.
 */
#include "ui/display/Tween.h"

#include <gtest/gtest.h>

#include <string>

#include "Main.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

// A base, so that the clock already stands still when Main takes its first reading.
struct TweenClock : testing::Test {
    TweenClock() { RunClock::step(0); }
};

struct TweenTest : TweenClock {
    // Movements, timers and the clock are shared by all tests, so what one leaves behind would run
    // on in the next.
    ~TweenTest() override {
        Tween::clear();
        Timers::clear();
        RunClock::reset();
    }
    void frames(int count, int milliseconds = 33) {
        for (; count > 0; --count) {
            RunClock::step(milliseconds);
            // Timers come before the frame event, so a delayed movement that starts here already
            // advances in the same round.
            Timers::run();
            stage->dispatchEvent(Stage::ENTER_FRAME);
        }
    }
    std::function<void()> sign(char letter) {
        return [this, letter] { log += letter; };
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
    Ref<Sprite> object = make<Sprite>();
    std::string log;
};

TEST_F(TweenTest, MovesByFramesAndArrivesExactly) {
    Tween::startMovement(object.get(), 10, -7, 0.1, 0, nullptr, sign('a'));
    frames(1);
    // 0.1 s are three frames: 10 / 3 is taken up to 3.34 and -7 / 3 to -2.34. The last frame sets
    // the target itself, so the rounding does not add up.
    EXPECT_NEAR(object->x(), 3.34, 1e-9) << "rounded away from zero";
    EXPECT_NEAR(object->y(), -2.34, 1e-9);
    object->setX(500);
    frames(1);
    EXPECT_NEAR(object->x(), 6.68, 1e-9) << "the movement keeps its own place";
    EXPECT_EQ(log, "");
    frames(1);
    EXPECT_EQ(object->x(), 10);
    EXPECT_EQ(object->y(), -7);
    EXPECT_EQ(log, "a");
    EXPECT_FALSE(Tween::objectIsMoving(object.get()));
    Tween::startMovement(object.get(), 10, -7, 0.1, 0, nullptr, sign('?'));
    Tween::startMovement(object.get(), 17, -7, 100.0 / 30, 0, nullptr, sign('b'));
    frames(1);
    // 7 over 100 frames is 0.07 a frame, which the rounding must not push up to 0.08.
    EXPECT_NEAR(object->x(), 10.07, 1e-9) << "already whole hundredths";
    Tween::startMovement(object.get(), 0, 0, 0, 0, nullptr, sign('c'));
    frames(1);
    EXPECT_EQ(object->x(), 0);
    EXPECT_EQ(log, "ac") << "what is replaced does not complete";
}

TEST_F(TweenTest, TakesNoLongerThanPlanned) {
    for (int step = 1; step <= 40; ++step) {
        object->setX(1224);
        // 48 * step over 5 * step frames makes 9.6 a frame, whatever the step; an inexact division
        // must not cost an extra frame.
        Tween::startMovement(object.get(), 1224 - 48 * step, 0, step / 6.0);
        frames(5 * step);
        EXPECT_FALSE(Tween::objectIsMoving(object.get())) << step;
    }
}

TEST_F(TweenTest, FollowsRealTimeAtOtherRates) {
    stage->setFrameRate(60);
    Tween::startMovement(object.get(), 30, 0, 0.5);
    frames(7, 33);
    // The speed is 1 per sixtieth of a second and a round of 33 ms covers about two of them, so
    // seven rounds give 14.
    EXPECT_NEAR(object->x(), 14, 1e-9);
    Tween::startMovement(object.get(), 3600, 0, 3600);
    frames(1, 3600'000);
    EXPECT_LT(object->x(), 20) << "what moves waits while the device sleeps";
}

TEST_F(TweenTest, ADelayedStartIsNoMovementYet) {
    Tween::startMovement(object.get(), 10, 0, 0, 0.1);
    EXPECT_FALSE(Tween::objectIsMoving(object.get()));
    // Stopping does not cancel the pending start: after 99 ms nothing has moved, and at 132 ms the
    // delay of 100 is over and the object jumps to 10.
    Tween::stopMovement(object.get());
    frames(3);
    EXPECT_EQ(object->x(), 0);
    frames(1);
    EXPECT_EQ(object->x(), 10);
}

TEST_F(TweenTest, AnArrivalMayStartTheNextMovementOfItselfAndOthers) {
    Ref<Sprite> other = make<Sprite>();
    Tween::startMovement(object.get(), 1, 0, 0, 0, nullptr, [&] {
        log += 'a';
        Tween::startMovement(object.get(), 2, 0, 0, 0, nullptr, sign('b'));
        // Both movements are due in this frame, but other's is replaced before its turn comes; the
        // new ones wait for the next frame.
        Tween::startMovement(other.get(), 2, 0, 0, 0, nullptr, sign('o'));
    });
    Tween::startMovement(other.get(), 1, 0, 0, 0, nullptr, sign('?'));
    frames(1);
    EXPECT_EQ(log, "a");
    EXPECT_TRUE(Tween::objectIsMoving(object.get()));
    frames(1);
    EXPECT_EQ(log, "abo");
    EXPECT_EQ(object->x() + other->x(), 4);
}

TEST_F(TweenTest, HoldsWhatItMovesAndEndsWithItsOwner) {
    Ref<Object> owner = make<Object>();
    Weak<Sprite> moved = object;
    Tween::startMovement(object.get(), 3, 0, 0.1, 0, owner.get(), sign('?'));
    object.reset();
    frames(1);
    Turn::end();
    // The test has given up its own reference, so only the movement keeps the sprite alive here.
    ASSERT_TRUE(moved);
    EXPECT_EQ(moved->x(), 1);
    owner.reset();
    Turn::end();
    frames(1);
    Turn::end();
    EXPECT_FALSE(moved);
    EXPECT_EQ(log, "");
}

}  // namespace
