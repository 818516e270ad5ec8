/*
 * Checks that battle records play one after another, and that a gain is counted up to its exact
 * total. BattleQueue hands each record to a handler, which may call hold() to get a finish
 * function; the queue then waits until that is called or times out. A second callback tells that
 * the queue has run dry. The fixture logs both callbacks in one string, so the order of everything
 * can be read from it.
 */
#include "model/battle/BattleQueue.h"

#include <gtest/gtest.h>

#include "model/battle/GainCounter.h"
#include "runtime/time/RunClock.h"
#include "server/ServerConstants.h"

namespace {

// Records are letters: a capital is held until its entry of `held` is called. A dry queue writes a dot.
struct BattleQueueTest : testing::Test {
    void SetUp() override { RunClock::step(0); }

    void append(const std::string& letters) {
        Messages records;
        for (const char letter : letters)
            records.push_back(Message().put(ServerConstants::ACTION_TYPE, letter));
        queue->append(records);
    }
    // hold() is called within the handler, while this record is the current one. The finishes are
    // kept in playing order, so held[0] belongs to the first capital.
    void play(const Message& record) {
        played += char(record.get(ServerConstants::ACTION_TYPE));
        if (std::isupper(played.back()))
            held.push_back(queue->hold());
    }

    std::string played;
    std::vector<std::function<void()>> held;
    // Declared last, so it is built after the members that its callbacks write to and destroyed
    // before them.
    const Ref<BattleQueue> queue =
        make<BattleQueue>([this](const Message& record) { play(record); }, [this] { played += '.'; });
};

TEST_F(BattleQueueTest, StartsNothingWhileTheWalkInOrTheLastActionPlays) {
    append("aB");
    EXPECT_EQ(played, "");
    queue->start();
    // `B` is held, so `c` and `d` only line up. One finish then plays both and runs the queue dry.
    append("c");
    append("d");
    EXPECT_EQ(played, "aB");
    EXPECT_TRUE(queue->busy());
    held[0]();
    EXPECT_EQ(played, "aBcd.");
    EXPECT_FALSE(queue->busy());
    // Even an empty append tells a dry queue's owner that it is dry, hence the second dot.
    append("");
    EXPECT_EQ(played, "aBcd..");
}

TEST_F(BattleQueueTest, FinishesEachActionOnce) {
    append("ABCd");
    queue->start();
    // The time-out finishes `A` and `B` starts. The late finish of `A` must not count for `B`, or
    // `C` would follow too early.
    RunClock::step(BattleQueue::ACTION_TIMEOUT_MILLISECONDS);
    Timers::run();
    held[0]();
    EXPECT_EQ(played, "AB") << "a finish after the time-out";
    held[1]();
    held[1]();
    EXPECT_EQ(played, "ABC") << "a second finish";
    queue->stop();
    held[2]();
    append("e");
    EXPECT_EQ(played, "ABC") << "a finish after the teardown";
}

// Each handler finishes its own record before it returns. If a finish played the next record
// directly, 5000 records would nest 5000 calls deep; `deepest` stays 1 only if the queue loops.
TEST_F(BattleQueueTest, LoopsOverActionsThatFinishWithinTheirHandler) {
    int depth = 0, deepest = 0, count = 0;
    // Declared before it is made, because the handler captures it by reference and uses it once
    // the queue runs.
    Ref<BattleQueue> looping;
    looping = make<BattleQueue>(
        [&](const Message&) {
            deepest = std::max(deepest, ++depth);
            looping->hold()();
            depth--;
            count++;
        },
        [] {});
    looping->append(Messages(5000));
    looping->start();
    EXPECT_EQ(count, 5000);
    EXPECT_EQ(deepest, 1);
}

TEST(GainCounterTest, EndsOnTheTotal) {
    const struct {
        std::int64_t total, gain;
        double frames;
        int steps;
    } cases[] = {{50, 10, 37.5, 10}, {1000, 1000, 37.5, 38}, {1LL << 40, 1LL << 33, 37.5, 38},
                 {900, 800, 1, 1},   {50, 0, 37.5, 0},       {50, -20, 37.5, 0}};
    for (const auto& [total, gain, frames, steps] : cases) {
        GainCounter counter(total, gain, frames);
        int taken = 0;
        for (; counter.pending() > 0; taken++)
            counter.step();
        EXPECT_EQ(taken, steps) << gain;
        EXPECT_EQ(counter.current(), total);
    }
}

}  // namespace
