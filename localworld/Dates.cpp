#include "localworld/Dates.h"

#include <fmt/chrono.h>

#include <atomic>

#include "runtime/time/RunClock.h"

namespace {

std::atomic<std::int64_t> lead = 0;

}  // namespace

std::time_t now() {
    return nowMilliseconds() / 1000;
}

std::int64_t nowMilliseconds() {
    return RunClock::wallTime() + 1000 * lead;
}

std::int64_t clockLead() {
    return lead;
}

void setClockLead(std::int64_t seconds) {
    lead = seconds;
}

std::int64_t secondsOf(const std::string& span) {
    const std::int64_t unit = span.ends_with('d') ? 86400 : span.ends_with('h') ? 3600 : span.ends_with('m') ? 60 : 1;
    return std::atoi(span.c_str()) * unit;
}

std::string dateText(std::time_t date) {
    return fmt::format("{:%Y/%m/%d %H:%M:%S}", fmt::localtime(date));
}

std::string recordDate(std::time_t date) {
    return fmt::format("{:%Y/%m/%d %H:%M:%S}", fmt::gmtime(date));
}

std::string dateFromNow(double seconds) {
    return dateText(now() + std::time_t(seconds));
}

std::time_t dateOf(const std::string& text) {
    std::tm date{};
    const char* zone = strptime(text.c_str(), "%Y/%m/%d %H:%M:%S", &date);
    if (!zone)
        return 0;
    // Older saves name the zone.
    if (!strptime(zone, " GMT%z", &date)) {
        date.tm_isdst = -1;
        return mktime(&date);
    }
    const long ahead = date.tm_gmtoff;
    return timegm(&date) - ahead;
}

int dayOf(std::time_t date) {
    std::tm fields{};
    localtime_r(&date, &fields);
    return int(timegm(&fields) / 86400);
}

bool isToday(std::time_t date) {
    return dayOf(date) >= dayOf(now());
}
