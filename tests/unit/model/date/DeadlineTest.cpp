/*
 * Steps a deadline through a clock correction, one millisecond at a time.
 */
#include "model/date/Deadline.h"

#include <gtest/gtest.h>

#include "model/date/ServerClock.h"
#include "runtime/time/RunClock.h"

namespace {

TEST(Deadline, EndsOnceAndNeverEarlyAlsoWhenTheClockIsCorrected) {
    RunClock::step(0);
    ServerClock::setDate(1'000'000);
    const Ref<Deadline> deadline = make<Deadline>();
    std::string log;
    deadline->on(Event::CHANGE, deadline.get(), [&] { log += std::to_string(deadline->secondsLeft()); });
    deadline->on(Event::COMPLETE, deadline.get(), [&] { log += "@" + std::to_string(ServerClock::getDate()); });
    deadline->setMillisecondsLeft(2500);
    for (int passed = 0; passed < 6000; ++passed) {
        if (passed == 1000)
            ServerClock::setDate(ServerClock::getDate() - 1000);
        RunClock::step(1);
        Timers::run();
    }
    // The end is due at 1,002,500 and comes one millisecond later. With the second taken back that
    // needs 3501 steps; the remaining ones would reveal a second COMPLETE.
    EXPECT_EQ(log, "2210@1002501");
    ServerClock::resetDate();
    RunClock::reset();
}

}  // namespace
