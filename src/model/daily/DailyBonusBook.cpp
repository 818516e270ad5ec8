/*
 * Finds the bonus that applies on the server's current day and how long it still lasts. Rows are
 * tied to a date or to a weekday, and dates are compared as whole day numbers, so the time of day
 * has no influence. A row for today's date wins over the weekday's row.
 */
#include "model/daily/DailyBonusBook.h"

#include "model/assets/AssetURL.h"
#include "model/book/TypeNames.h"
#include "model/date/ServerClock.h"
#include "model/utility/Times.h"

namespace {

constexpr TypeName DAYS[] = {{"sunday", DailyBonusRef::DAY_SUNDAY},     {"monday", DailyBonusRef::DAY_MONDAY},
                             {"tuesday", DailyBonusRef::DAY_TUESDAY},   {"wednesday", DailyBonusRef::DAY_WEDNESDAY},
                             {"thursday", DailyBonusRef::DAY_THURSDAY}, {"friday", DailyBonusRef::DAY_FRIDAY},
                             {"saturday", DailyBonusRef::DAY_SATURDAY}};

// The first day of 1970 was a Thursday.
int weekdayOf(std::int64_t day) {
    // Day 0 gives DAY_THURSDAY, day 1 the weekday after it, and day 7 Thursday again.
    return int((day + DailyBonusRef::DAY_THURSDAY) % 7);
}

// Keeps two cases apart: no date gives an empty value, while an unreadable one gives -1. That
// matches no present day, yet still counts as a date, so getCurrentBonusRef does not take the row
// for a plain weekday bonus.
std::optional<std::int64_t> dateOf(const XMLValue& value) {
    if (!value.exists())
        return std::nullopt;
    const auto date = Util::parseDate(value.text());
    return date ? ServerClock::dayOf(*date) : -1;
}

}  // namespace

// A row without a day gets -1, which no weekday equals.
DailyBonusRef::DailyBonusRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      day(row["day"].exists() ? getDay(row["day"].written) : -1),
      date(dateOf(row["date"])),
      modifiers(GameModifier::parseXML(row)) {}

int DailyBonusRef::getDay(std::string_view word) {
    return typeNumber(DAYS, word);
}

// A bonus lasts until the server's day ends, so on a day that does not match nothing remains.
double DailyBonusRef::getMillisecondsRemaining() const {
    const std::int64_t today = ServerClock::today();
    return date == today || day == weekdayOf(today) ? double(ServerClock::getMillisecondsTillDayEnds()) : 0;
}

std::string DailyBonusRef::assetFolder() const {
    return AssetURL::DAILY;
}

// The second search skips rows with a date, so that a special bonus does not return every week.
// The result is null if neither search finds a row.
Ref<DailyBonusRef> DailyBonusBook::getCurrentBonusRef() {
    const std::int64_t today = ServerClock::today();
    const Ref<DailyBonusRef> special = _rows.first([=](const DailyBonusRef& bonus) { return bonus.date == today; });
    return special
               ? special
               : _rows.first([=](const DailyBonusRef& bonus) { return !bonus.date && bonus.day == weekdayOf(today); });
}
