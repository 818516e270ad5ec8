/*
 * Moves the clock by hand and checks which load timers reach the log.
 */
#include "model/utility/LoadTimer.h"

#include <gtest/gtest.h>

#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"

TEST(LoadTimer, TracesWhatTakesLongerThanFourMilliseconds) {
    std::string log;
    // The sink refers to the local log, so it must be removed before the test returns.
    setLogSink([&](const std::string& line) { log += line + "\n"; });
    RunClock::step(1);
    Util::endLoadTimer("never started");
    Util::startLoadTimer("town");
    RunClock::step(4);
    // Exactly 4 ms is still too short to be logged.
    Util::endLoadTimer("town");
    EXPECT_EQ(log, "");
    RunClock::step(1996);
    // 4 + 1996 gives 2,000 ms since the start. Ending a timer does not remove it, so the second
    // call logs the same line.
    Util::endLoadTimer("town");
    Util::endLoadTimer("town");
    EXPECT_EQ(log, "2,000 Milliseconds: town\n2,000 Milliseconds: town\n");
    RunClock::reset();
    setLogSink(nullptr);
}
