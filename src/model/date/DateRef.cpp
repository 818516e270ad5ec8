/*
 * Reads a span of two dates and measures both against the server's clock.
 */
#include "model/date/DateRef.h"

#include <limits>

#include "model/date/ServerClock.h"
#include "model/utility/Times.h"
#include "model/xml/XMLReader.h"

namespace {

double dateOf(const XMLValue& value) {
    const auto date = Util::parseDate(value.text());
    // Comparisons with NaN are false, so one unreadable date is enough to make getActive() false.
    return date ? double(*date) : std::numeric_limits<double>::quiet_NaN();
}

}  // namespace

DateRef::DateRef(const XMLReader& row) : startDate(dateOf(row["startDate"])), endDate(dateOf(row["endDate"])) {}

std::optional<DateRef> DateRef::fromXML(const XMLReader& row) {
    // Only presence counts here: an unreadable date still gives a span, not an empty result.
    if (row["startDate"].exists() && row["endDate"].exists())
        return DateRef(row);
    return std::nullopt;
}

double DateRef::getMillisecondsUntilStart() const {
    return startDate - double(ServerClock::getDate());
}

double DateRef::getMillisecondsUntilEnd() const {
    return endDate - double(ServerClock::getDate());
}
