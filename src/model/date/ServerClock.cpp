#include "model/date/ServerClock.h"

#include <optional>

#include "runtime/time/RunClock.h"

namespace {

// The server's date at the start of the run clock.
std::optional<std::int64_t> start;

}  // namespace

std::int64_t ServerClock::now() {
    return start ? *start + RunClock::now() : RunClock::wallTime();
}

void ServerClock::set(std::int64_t date) {
    start = date - RunClock::now();
}

void ServerClock::reset() {
    start.reset();
}
