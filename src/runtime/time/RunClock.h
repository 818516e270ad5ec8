// The one source of time: milliseconds since the start, the device's sleep included.
#pragma once

#include <cstdint>

class RunClock {
public:
    static std::int64_t now();
    // The wall clock in milliseconds since 1970. Stepped together with now().
    static std::int64_t wallTime();

    // Tests step time by hand. From the first step on, it stands still in between.
    static void step(std::int64_t milliseconds);
    static void reset();
};
