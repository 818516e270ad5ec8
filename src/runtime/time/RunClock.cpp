/*
 * Gives the run time from CLOCK_BOOTTIME, which goes on during sleep, and the wall time from the
 * system clock, or both from a held reading once time is stepped.
 */
#include "runtime/time/RunClock.h"

#include <time.h>

#include <chrono>
#include <optional>

namespace {

using namespace std::chrono;

std::int64_t sinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return duration_cast<milliseconds>(seconds(time.tv_sec) + nanoseconds(time.tv_nsec)).count();
}

const std::int64_t START = sinceBoot();

struct Reading {
    std::int64_t run;
    std::int64_t wall;
};

// What the clock shows while time is stepped by hand.
std::optional<Reading> held;

Reading read() {
    if (held)
        return *held;
    return {sinceBoot() - START, duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count()};
}

}  // namespace

std::int64_t RunClock::now() {
    return read().run;
}

std::int64_t RunClock::wallTime() {
    return read().wall;
}

void RunClock::step(std::int64_t milliseconds) {
    Reading before = read();
    // The first step freezes the real time, later ones add to the frozen reading; both clocks move
    // equally.
    held = {before.run + milliseconds, before.wall + milliseconds};
}

void RunClock::reset() {
    held.reset();
}
