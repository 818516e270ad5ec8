#include "model/daily/DailyBonusBook.h"

#include "model/assets/AssetURL.h"
#include "model/book/TypeNames.h"
#include "model/date/ServerClock.h"

namespace {

constexpr TypeName DAYS[] = {{"sunday", 0},   {"monday", 1}, {"tuesday", 2}, {"wednesday", 3},
                             {"thursday", 4}, {"friday", 5}, {"saturday", 6}};
// The first day of 1970.
constexpr int THURSDAY = 4;

std::optional<std::int64_t> dateOf(const XMLValue& value) {
    if (!value.exists())
        return std::nullopt;
    const auto date = ServerClock::parse(value.text());
    return date ? ServerClock::dayOf(*date) : -1;
}

}  // namespace

DailyBonusRef::DailyBonusRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      day(row["day"].exists() ? typeNumber(DAYS, row["day"].written) : -1),
      date(dateOf(row["date"])),
      modifiers(GameModifier::parseXML(row)) {}

double DailyBonusRef::getMillisecondsRemaining() const {
    const std::int64_t today = ServerClock::today();
    return date == today || day == (today + THURSDAY) % 7 ? double(ServerClock::millisecondsTillDayEnds()) : 0;
}

std::string DailyBonusRef::assetFolder() const {
    return AssetURL::DAILY;
}

Ref<DailyBonusRef> DailyBonusBook::getCurrentBonusRef() {
    const std::int64_t today = ServerClock::today();
    const Ref<DailyBonusRef> special = _rows.first([=](const DailyBonusRef& bonus) { return bonus.date == today; });
    return special ? special : _rows.first([=](const DailyBonusRef& bonus) {
        return !bonus.date && bonus.day == (today + THURSDAY) % 7;
    });
}
