#include "model/date/ServerClock.h"

#include "model/utility/Times.h"
#include "runtime/time/RunClock.h"

namespace {

// The server's date at the start of the run clock.
std::optional<std::int64_t> start;
std::optional<std::int64_t> serverZone;

// What the server's wall clock shows.
std::int64_t wallTimeOf(std::int64_t date) {
    return serverZone ? date + *serverZone : Util::localizeDate(date);
}

}  // namespace

std::int64_t ServerClock::now() {
    return start ? *start + RunClock::now() : RunClock::wallTime();
}

void ServerClock::set(std::int64_t date, std::optional<std::int64_t> zone) {
    start = date - RunClock::now();
    serverZone = zone;
}

void ServerClock::reset() {
    start.reset();
    serverZone.reset();
}

std::optional<std::int64_t> ServerClock::parse(const std::string& text) {
    return Util::parseDate(text, serverZone);
}

std::int64_t ServerClock::dayOf(std::int64_t date) {
    return wallTimeOf(date) / Util::DAY_MILLISECONDS;
}

std::int64_t ServerClock::millisecondsTillDayEnds() {
    return Util::DAY_MILLISECONDS - wallTimeOf(now()) % Util::DAY_MILLISECONDS;
}
