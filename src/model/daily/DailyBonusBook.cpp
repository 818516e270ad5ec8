#include "model/daily/DailyBonusBook.h"

#include "extensions/ServerExtension.h"
#include "model/assets/AssetURL.h"
#include "model/book/TypeNames.h"
#include "model/date/ServerClock.h"
#include "model/utility/Times.h"

namespace {

constexpr TypeName DAYS[] = {{"sunday", 0},   {"monday", 1}, {"tuesday", 2}, {"wednesday", 3},
                             {"thursday", 4}, {"friday", 5}, {"saturday", 6}};
// The first day of 1970.
constexpr int THURSDAY = 4;

std::optional<std::int64_t> dateOf(const XMLValue& value) {
    if (!value.exists())
        return std::nullopt;
    const auto date = Util::parseDate(value.text());
    return date ? Util::localDay(*date) : -1;
}

}  // namespace

DailyBonusRef::DailyBonusRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      day(row["day"].exists() ? typeNumber(DAYS, row["day"].written) : -1),
      date(dateOf(row["date"])),
      modifiers(GameModifier::parseXML(row)) {}

double DailyBonusRef::getMillisecondsRemaining() const {
    const std::int64_t today = Util::localDay(ServerClock::now());
    return date == today || day == (today + THURSDAY) % 7 ? double(ServerExtension::getMillisecondsTillDayEnds()) : 0;
}

std::string DailyBonusRef::assetFolder() const {
    return AssetURL::DAILY;
}

Ref<DailyBonusRef> DailyBonusBook::getCurrentBonusRef() {
    const std::int64_t today = Util::localDay(ServerClock::now());
    const Ref<DailyBonusRef> special = _rows.first([=](const DailyBonusRef& bonus) { return bonus.date == today; });
    return special ? special : _rows.first([=](const DailyBonusRef& bonus) {
        return !bonus.date && bonus.day == (today + THURSDAY) % 7;
    });
}
