/*
 * Drives a Queue by a clock that is moved by hand and records what happens in a log: each action
 * adds its letter, and the COMPLETE event adds "!". An action ends when its time is over or when
 * endMovement is called, and then the next one starts. Clock and timers are shared, so TearDown
 * resets both.
 */
#include "model/queue/Queue.h"

#include <gtest/gtest.h>

#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

struct QueueTest : testing::Test {
    void SetUp() override {
        RunClock::step(0);
        queue->addEventListener(Event::COMPLETE, owner.get(), &Owner::onComplete);
    }
    void TearDown() override {
        Timers::clear();
        RunClock::reset();
    }
    struct Owner : Object {
        void onComplete() { log += '!'; }
        std::string log;
    };
    // The duration is in seconds, while pass takes milliseconds. The sign is also the type, by
    // which a test can find a waiting entry.
    QueueObject entry(char sign, double duration) {
        return {[this, sign] { owner->log += sign; }, duration, sign};
    }
    void pass(int milliseconds) {
        RunClock::step(milliseconds);
        Timers::run();
    }

    // The order matters: log is a reference into owner, which must exist first.
    Ref<Owner> owner = make<Owner>();
    std::string& log = owner->log;
    Ref<Queue> queue = make<Queue>();
};

TEST_F(QueueTest, RunsOneActionAtATimeAndTellsWhenTheLastHasEnded) {
    queue->endMovement();
    // Without true as the second argument the entry just waits; the next insert starts it.
    queue->insert(entry('a', 0.5));
    EXPECT_EQ(log, "");
    queue->insert(entry('b', 0), true);
    queue->insert(entry('x', 1), true);
    queue->insert(entry('c', 0.1), true);
    std::erase_if(queue->movementQueue(), [](const QueueObject& waiting) { return waiting.type == 'x'; });
    EXPECT_EQ(log, "a");
    pass(500);
    EXPECT_EQ(log, "ab");
    // A duration of 0 sets no time limit, so b lasts until endMovement.
    pass(100'000);
    EXPECT_EQ(log, "ab");
    queue->endMovement();
    EXPECT_EQ(log, "abc");
    pass(100);
    EXPECT_EQ(log, "abc!");
}

TEST_F(QueueTest, GivesEachActionItsWholeTime) {
    queue->insert(entry('a', 0.5), true);
    queue->insert(entry('b', 0.5));
    pass(400);
    queue->endMovement();
    // b starts at 400 ms and is due at 900. Now it is 800, past the 500 at which a would have
    // ended, and that old end must not cut b short.
    pass(400);
    EXPECT_EQ(log, "ab");
    pass(100);
    EXPECT_EQ(log, "ab!");
}

TEST_F(QueueTest, LetsTheRunningActionEndWhenItIsCleared) {
    queue->insert(entry('a', 0.1), true);
    queue->insert(entry('b', 0.1));
    // Just the waiting b is dropped; a still ends at 100 ms and COMPLETE follows.
    queue->clear();
    pass(99);
    EXPECT_EQ(log, "a");
    pass(1);
    EXPECT_EQ(log, "a!");
}

}  // namespace
