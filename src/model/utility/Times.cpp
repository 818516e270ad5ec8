/*
 * Splits durations into units and writes them with colons or with translated unit names, and turns
 * dates into text and back with the C library's calendar functions. The translated forms share a
 * small type that picks singular or plural. Local time follows the device's time zone, with the
 * offset that holds at the date in question.
 */
#include "model/utility/Times.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <ctime>

#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "runtime/display/Geometry.h"

namespace Util {

namespace {

constexpr int MINUTE = 60, HOUR = 3600;

struct Unit {
    double count;
    TextKey one, many;

    // The singular is chosen before rounding, so callers pass whole counts.
    std::string text() const { return (count == 1 ? one : many)({numberFormat(roundHalfUp(count))}); }
};

std::tm localTime(std::int64_t date) {
    const std::time_t seconds = date / 1000;
    std::tm parts{};
    localtime_r(&seconds, &parts);
    return parts;
}

}  // namespace

std::string timeFormat(std::int64_t seconds) {
    seconds = std::max<std::int64_t>(0, seconds);
    const std::int64_t days = seconds / DAY_SECONDS, hours = seconds % DAY_SECONDS / HOUR;
    const std::int64_t minutes = seconds % HOUR / MINUTE, rest = seconds % MINUTE;
    if (days > 0)
        return fmt::format("{}:{}:{:02}:{:02}", days, hours, minutes, rest);
    if (hours > 0)
        return fmt::format("{}:{:02}:{:02}", hours, minutes, rest);
    // The minutes stay even at zero: 5 seconds give "0:05".
    return fmt::format("{}:{:02}", minutes, rest);
}

std::string timeFormatShort(std::int64_t seconds) {
    const std::int64_t days = seconds / DAY_SECONDS;
    // Each count is taken from the whole duration, not from what larger units leave, because just
    // one is shown. 45 days make 0 years and 1 month, and the search stops there.
    const Unit units[] = {
        {double(days / 365), lang::TIME_FORMAT_YEAR, lang::TIME_FORMAT_YEARS},
        {double(days / 30), lang::TIME_FORMAT_MONTH, lang::TIME_FORMAT_MONTHS},
        {double(days / 7), lang::TIME_FORMAT_WEEK, lang::TIME_FORMAT_WEEKS},
        {double(days), lang::TIME_FORMAT_DAY, lang::TIME_FORMAT_DAYS},
        {double(seconds / HOUR), lang::TIME_FORMAT_HOUR, lang::TIME_FORMAT_HOURS},
        {double(seconds / MINUTE), lang::TIME_FORMAT_MINUTE, lang::TIME_FORMAT_MINUTES},
    };
    for (const Unit& unit : units)
        if (unit.count > 0)
            return unit.text();
    // Reached below one minute; a negative duration is shown as 0 seconds.
    return Unit(std::max<double>(0, seconds), lang::TIME_FORMAT_SECOND, lang::TIME_FORMAT_SECONDS).text();
}

std::string timeFormatClean(double seconds) {
    // Written this way round so that not-a-number returns here too.
    if (!(seconds > 0))
        return {};
    // Rounded as a whole, so that no part reaches 60.
    seconds = roundHalfUp(seconds);
    // 3599.6 seconds have become 3600 by now and give one hour, not 59 minutes and 60 seconds.
    const Unit units[] = {
        {std::floor(seconds / DAY_SECONDS), lang::TIME_FORMAT_DAY, lang::TIME_FORMAT_DAYS},
        {std::floor(std::fmod(seconds, DAY_SECONDS) / HOUR), lang::TIME_FORMAT_HOUR, lang::TIME_FORMAT_HOURS},
        {std::floor(std::fmod(seconds, HOUR) / MINUTE), lang::TIME_FORMAT_MINUTE_SHORT,
         lang::TIME_FORMAT_MINUTES_SHORT},
        {std::fmod(seconds, MINUTE), lang::TIME_FORMAT_SECOND_SHORT, lang::TIME_FORMAT_SECONDS_SHORT},
    };
    // Alone, seconds have their long name. 0.3 has been rounded to 0 and still gives a text.
    if (seconds < MINUTE)
        return Unit(seconds, lang::TIME_FORMAT_SECOND, lang::TIME_FORMAT_SECONDS).text();
    std::string text;
    for (const Unit& unit : units) {
        // Units at zero are skipped, so the two shown need not be neighbours: 86405 seconds give
        // one day and 5 seconds.
        if (unit.count <= 0)
            continue;
        if (!text.empty())
            return text + " " + unit.text();
        text = unit.text();
    }
    return text;
}

std::string timeAbbreviation(std::int64_t seconds) {
    const struct {
        std::int64_t length;
        TextKey link;
    } units[] = {
        {DAY_SECONDS, lang::TIME_FORMAT_DAY_ABBREVIATION},
        {HOUR, lang::TIME_FORMAT_HOUR_ABBREVIATION},
        {MINUTE, lang::TIME_FORMAT_MINUTE_ABBREVIATION},
    };
    for (const auto& [length, link] : units)
        if (seconds >= length)
            return link({seconds / length});
    // Zero is written in seconds; the dash is for negative durations.
    return seconds < 0 ? "-" : lang::TIME_FORMAT_SECOND_ABBREVIATION({seconds});
}

std::string dateFormat(std::int64_t date) {
    const std::tm parts = localTime(date);
    // Hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
    return fmt::format("{:02}/{:02}/{} {:02}:{:02} {}", parts.tm_mon + 1, parts.tm_mday, parts.tm_year + 1900,
                       (parts.tm_hour + 11) % 12 + 1, parts.tm_min, parts.tm_hour < 12 ? "AM" : "PM");
}

std::int64_t localizeDate(std::int64_t date) {
    return date + std::int64_t(localTime(date).tm_gmtoff) * 1000;
}

std::optional<std::int64_t> parseDate(const std::string& text) {
    std::tm parts{};
    const char* rest = text.c_str();
    // Takes the first of the formats that the rest of the text begins with.
    const auto take = [&](std::initializer_list<const char*> formats) {
        return std::ranges::any_of(formats, [&](const char* format) {
            // Works on a copy, as a format that fails halfway may have filled in some fields.
            std::tm tried = parts;
            const char* end = strptime(rest, format, &tried);
            if (end)
                std::tie(parts, rest) = std::pair(tried, end);
            return end != nullptr;
        });
    };
    // The weekday is optional, and so is the time below; the date between them is not.
    take({"%a "});
    if (!take({"%m/%d/%Y", "%Y/%m/%d", "%b %d %Y"}))
        return std::nullopt;
    take({" %T"});
    // The forms with an offset come first. " GMT" alone would match "GMT-0500" as well and leave
    // "-0500" over, which refuses the text.
    const bool zoned = take({" GMT%z", " UTC%z", " GMT", " UTC"});
    if (*rest)
        return std::nullopt;
    // Read before the conversion, which rewrites the fields. For 21:05 GMT-0500 it is -18000
    // seconds, and subtracting it gives 02:05 UTC on the next day.
    const std::int64_t offset = parts.tm_gmtoff;
    // Lets mktime() work out whether daylight saving time holds on that date.
    parts.tm_isdst = -1;
    return 1000 * (zoned ? timegm(&parts) - offset : mktime(&parts));
}

}  // namespace Util
