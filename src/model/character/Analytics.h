// The ten lifetime counters of a character that go into analytics reports. They are kept on this device only.
//
//   myAnalytics().incrementValue(Analytics::DUNGEONS_PLAYED);
#pragma once

#include <cstdint>

class Analytics {
public:
    enum Counter : int {
        GOLD_BOUGHT,
        GOLD_SPENT,
        GOLD_EARNED,
        CREDITS_BOUGHT,
        CREDITS_SPENT,
        CREDITS_EARNED,
        DUNGEONS_PLAYED,
        DUNGEONS_WON,
        PVP_BATTLES_PLAYED,
        PVP_BATTLES_WON,
        COUNTER_COUNT
    };

    explicit Analytics(int charID) : _charID(charID) {}

    int getValue(Counter id) const;
    // Stops at the limits of 32 bits. With `update`, the common fields of the publisher's analytics are refreshed too.
    void adjustValue(Counter id, std::int64_t change, bool update = true);
    void incrementValue(Counter id, bool update = true) { adjustValue(id, 1, update); }

private:
    int _charID;
};

// Returns the counters of the logged-in character.
Analytics myAnalytics();
