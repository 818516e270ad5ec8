// A span of time on the server's clock, in which an event, a sale or a reward is valid.
#pragma once

#include <optional>

class XMLReader;

class DateRef {
public:
    // Reads "startDate" and "endDate". With an unreadable date the span is never active.
    explicit DateRef(const XMLReader& row);
    // Empty unless the row has both: then it is valid at any time.
    static std::optional<DateRef> fromXML(const XMLReader& row);

    // Negative once the date has passed; NaN for an unreadable date.
    double getMillisecondsUntilStart() const;
    double getMillisecondsUntilEnd() const;
    double getMillisecondsDuration() const { return endDate - startDate; }
    bool getActive() const { return getMillisecondsUntilStart() < 0 && getMillisecondsUntilEnd() > 0; }

    // In milliseconds since 1970.
    double startDate, endDate;
};
