// The game server's date, in milliseconds since 1970: what the login gave, moved on by the run clock. Before that it
// is the device's own. Days, and all dates that the server writes, are in the server's time zone.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

class ServerClock {
public:
    static std::int64_t now();
    // `zone` is the server's, in milliseconds ahead of UTC. A server that names none shares the device's.
    static void set(std::int64_t date, std::optional<std::int64_t> zone = {});
    static void reset();

    // Parses a date of the server, as Util::parseDate() does.
    static std::optional<std::int64_t> parse(const std::string& text);

    // Days begin at the server's midnight, and are counted from the first of 1970.
    static std::int64_t dayOf(std::int64_t date);
    static std::int64_t today() { return dayOf(now()); }
    // Never 0.
    static std::int64_t millisecondsTillDayEnds();
};
