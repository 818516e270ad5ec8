// How durations, in seconds, and dates, in milliseconds since 1970, are written and read.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Util {

constexpr int DAY_SECONDS = 86400;
constexpr int DAY_MILLISECONDS = 86400000;

// "1:02:05", as countdowns show it.
std::string timeFormat(std::int64_t seconds);
// "2 weeks": the largest unit alone.
std::string timeFormatShort(std::int64_t seconds);
// "1 day 3 hours": the largest unit and at most one more. Empty when no time is left.
std::string timeFormatClean(double seconds);
// "3h"; "-" when no time is left.
std::string timeAbbreviation(std::int64_t seconds);

// "03/07/2024 09:05 PM" in local time.
std::string dateFormat(std::int64_t date);
// Shifts a date by the device's time zone: read as UTC, it then shows the local time.
std::int64_t localizeDate(std::int64_t date);
// "03/07/2024 21:05:00", "2024/03/07" or "Thu Mar 7 2024 21:05:00 GMT-0500"; without a zone in local time.
std::optional<std::int64_t> parseDate(const std::string& text);

}  // namespace Util
