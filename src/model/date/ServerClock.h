// The game server's date, in milliseconds since 1970: what the login gave, moved on by the run clock. Before that it
// is the device's own.
#pragma once

#include <cstdint>

class ServerClock {
public:
    static std::int64_t now();
    static void set(std::int64_t date);
    static void reset();
};
