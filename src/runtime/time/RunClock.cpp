#include "runtime/time/RunClock.h"

#include <chrono>
#include <optional>

namespace {

using namespace std::chrono;

const steady_clock::time_point START = steady_clock::now();

struct Reading {
    std::int64_t run;
    std::int64_t wall;
};

// What the clock shows while time is stepped by hand.
std::optional<Reading> held;

Reading read() {
    if (held)
        return *held;
    return {duration_cast<milliseconds>(steady_clock::now() - START).count(),
            duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count()};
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
    held = {before.run + milliseconds, before.wall + milliseconds};
}

void RunClock::reset() {
    held.reset();
}
