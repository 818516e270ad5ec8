/*
 * Stores one offset, the server's date less the run clock, and adds the run clock back at each
 * reading.
 */
#include "model/date/ServerClock.h"

#include <optional>

#include "model/utility/Times.h"
#include "runtime/time/RunClock.h"

namespace {

// The server's date at the start of the run clock.
std::optional<std::int64_t> start;

}  // namespace

std::int64_t ServerClock::getDate() {
    return start ? *start + RunClock::now() : RunClock::wallTime();
}

void ServerClock::setDate(std::int64_t date) {
    start = date - RunClock::now();
}

void ServerClock::resetDate() {
    start.reset();
}

std::int64_t ServerClock::dayOf(std::int64_t date) {
    return Util::localizeDate(date) / Util::DAY_MILLISECONDS;
}

std::int64_t ServerClock::getMillisecondsTillDayEnds() {
    // At midnight the remainder is 0, which gives a whole day and not 0.
    return Util::DAY_MILLISECONDS - Util::localizeDate(getDate()) % Util::DAY_MILLISECONDS;
}
