// The game server's date, in milliseconds since 1970: what the login gave, moved on by the run clock. Before that it
// is the device's own. Days are those of the device's time zone.
#pragma once

#include <cstdint>

class ServerClock {
public:
    static std::int64_t getDate();
    static void setDate(std::int64_t date);
    // Back to the device's own date.
    static void resetDate();

    // Counts the days from the first of 1970.
    static std::int64_t dayOf(std::int64_t date);
    static std::int64_t today() { return dayOf(getDate()); }
    // Until midnight; never 0.
    static std::int64_t getMillisecondsTillDayEnds();
    static double getSecondsTillDayEnds() { return double(getMillisecondsTillDayEnds()) / 1000; }
};
