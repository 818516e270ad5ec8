/*
 * Checks how numbers, durations and dates are written and how dates are read. The fixture fills
 * Language with a small table of endings, from which the formatters take their units. Some keys
 * are left out of it on purpose of the expectations: where a result shows a bare key, the
 * formatter asked for that text. The date test needs no table but sets the time zone of the
 * process and puts it back.
 */
#include "model/utility/Numbers.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "model/language/Language.h"
#include "model/utility/Times.h"
#include "model/xml/XMLDocument.h"

using namespace Util;

namespace {

struct WrittenNumbers : testing::Test {
    WrittenNumbers() {
        std::string table = "<data>";
        // Each entry becomes a text such as "#value1# day", so 1 is written as "1 day".
        for (const auto& [key, ending] : ENDINGS)
            table.append("<s l='").append(key).append("' t='#value1#").append(ending).append("'/>");
        Language::init(XMLDocument(table + "</data>").root());
    }
    // Language is shared, so the table is emptied for the tests that follow.
    ~WrittenNumbers() override { Language::init(XMLReader()); }

    static constexpr std::pair<const char*, const char*> ENDINGS[] = {
        {"number_abbreviation_billion", "B"},
        {"number_abbreviation_million", "M"},
        {"number_abbreviation_thousand", "K"},
        {"time_format_year", " year"},
        {"time_format_months", " months"},
        {"time_format_month", " month"},
        {"time_format_weeks", " weeks"},
        {"time_format_day", " day"},
        {"time_format_hour", " hour"},
        {"time_format_hours", " hours"},
        {"time_format_minute", " minute"},
        {"time_format_minutes", " minutes"},
        {"time_format_second", " second"},
        {"time_format_seconds", " seconds"},
        {"time_format_minute_short", " min"},
        {"time_format_second_short", " sec"},
        {"time_format_seconds_short", " secs"},
        {"time_format_day_abbreviation", "d"},
        {"time_format_second_abbreviation", "s"},
    };
};

}  // namespace

TEST_F(WrittenNumbers, GroupedAndAbbreviated) {
    struct {
        double number;
        const char *written, *whole, *shortened;
    } cases[] = {
        {999, "999", "999", "999"},
        {1500, "1,500", "1,500", "1.5K"},
        {-1234567, "-1,234,567", "-1,234,567", "-1,234,567"},
        {-123, "-123", "-123", "-123"},
        {1234567.891, "1.23M", "1,234,567.891", "1.23M"},
        {1150000, "1.14M", "1,150,000", "1.14M"},
        {999999999, "999.99M", "999,999,999", "999.99M"},
        {1e9, "1B", "1,000,000,000", "1B"},
        {1e21, "1000000000000B", "1e+21", "1000000000000B"},
    };
    for (const auto& [number, written, whole, shortened] : cases) {
        EXPECT_EQ(numberFormat(number), written);
        EXPECT_EQ(numberFormat(number, false), whole);
        EXPECT_EQ(numberFormat(number, true, true), shortened);
    }
    // The factor sets the decimals: 1.234 times 10 is cut to 12, hence 1.2.
    EXPECT_EQ(numberFormat(1234, true, true, 10), "1.2K");
}

TEST_F(WrittenNumbers, HalvesRoundUpward) {
    EXPECT_EQ(roundToNearest(10, 1235), 1240);
    // Upward means towards the greater number, so -2.5 becomes -2 and not -3.
    EXPECT_EQ(roundToNearest(1, -2.5), -2);
    EXPECT_EQ(roundedValue(0.125), 0.13);
    // The double nearest to 1.005 lies slightly below it, so this is no half and goes down.
    EXPECT_EQ(roundedValue(1.005), 1);
}

TEST_F(WrittenNumbers, Durations) {
    struct {
        int seconds;
        const char *clock, *largest, *clean, *abbreviated;
    } cases[] = {
        {0, "0:00", "0 seconds", "", "0s"},
        {1, "0:01", "1 second", "1 second", "1s"},
        {59, "0:59", "59 seconds", "59 seconds", "59s"},
        {61, "1:01", "1 minute", "1 min 1 sec", "time_format_minute_abbreviation"},
        {3599, "59:59", "59 minutes", "time_format_minutes_short 59 secs", "time_format_minute_abbreviation"},
        {3600, "1:00:00", "1 hour", "1 hour", "time_format_hour_abbreviation"},
        {3725, "1:02:05", "1 hour", "1 hour time_format_minutes_short", "time_format_hour_abbreviation"},
        {90061, "1:1:01:01", "1 day", "1 day 1 hour", "1d"},
        {86400 + 300, "1:0:05:00", "1 day", "1 day time_format_minutes_short", "1d"},
        {86400 + 60, "1:0:01:00", "1 day", "1 day 1 min", "1d"},
        {35 * 86400, "35:0:00:00", "1 month", "time_format_days", "35d"},
        {29 * 86400, "29:0:00:00", "4 weeks", "time_format_days", "29d"},
        {364 * 86400, "364:0:00:00", "12 months", "time_format_days", "364d"},
        {400 * 86400, "400:0:00:00", "1 year", "time_format_days", "400d"},
        {-5, "0:00", "0 seconds", "", "-"},
    };
    for (const auto& [seconds, clock, largest, clean, abbreviated] : cases) {
        EXPECT_EQ(timeFormat(seconds), clock);
        EXPECT_EQ(timeFormatShort(seconds), largest);
        EXPECT_EQ(timeFormatClean(seconds), clean);
        EXPECT_EQ(timeAbbreviation(seconds), abbreviated);
    }
    EXPECT_EQ(timeFormatClean(61.5), "1 min 2 secs");
    // Rounding comes before the split into parts; otherwise this would read 60 seconds.
    EXPECT_EQ(timeFormatClean(59.7), "1 min") << "no part reaches 60";
}

TEST(Dates, InLocalTime) {
    const char* before = std::getenv("TZ");
    // Copied, because setenv may overwrite the text that getenv points to.
    const std::string zone = before ? before : "";
    // In this notation EST5 lies five hours behind Greenwich, with no summer time, so the results
    // don't depend on the machine.
    setenv("TZ", "EST5", 1);
    tzset();
    constexpr std::int64_t EVENING = 1709863500000;  // 2024-03-08 02:05 in Greenwich
    EXPECT_EQ(dateFormat(EVENING), "03/07/2024 09:05 PM");
    EXPECT_EQ(dateFormat(EVENING + 3 * 3600 * 1000), "03/08/2024 12:05 AM");
    // localizeDate moves the time by the zone's offset, and dateFormat applies it once more: 21:05
    // minus 5 hours is 16:05.
    EXPECT_EQ(dateFormat(localizeDate(EVENING)), "03/07/2024 04:05 PM");
    // Without a zone the text is local time. With one, the zone counts: 20:05 at GMT-0600 is 02:05
    // in Greenwich.
    for (const char* text : {"03/07/2024 21:05:00", "2024/3/7 21:05:00", "Mar 7 2024 21:05:00",
                             "Thu Mar 07 2024 20:05:00 GMT-0600", "2024/03/08 02:05:00 UTC"})
        EXPECT_EQ(parseDate(text), EVENING) << text;
    EXPECT_EQ(parseDate("Thu 03/07/2024"), parseDate("2024/03/07"));
    // Midnight at GMT+0800 is 16:00 in Greenwich on the day before.
    EXPECT_EQ(parseDate("Mar 7 2024 GMT+0800"), 1709740800000);
    // A date alone means local midnight, 21 hours and 5 minutes before EVENING.
    EXPECT_EQ(parseDate("2024/03/07"), EVENING - (21 * 60 + 5) * 60000);
    for (const char* text : {"", "2024-03-07", "13/07/2024", "03/07/2024 soon", "21:05:00"})
        EXPECT_FALSE(parseDate(text)) << text;
    before ? setenv("TZ", zone.c_str(), 1) : unsetenv("TZ");
    tzset();
}
