// The time limit of a wait: it sends TIMER_COMPLETE. It counts in beats, since a sleeping device misses all but one:
// what is awaited has its time after the wake-up, too.
#pragma once

#include <algorithm>

#include "runtime/time/Timer.h"

class Patience : public Timer {
public:
    explicit Patience(double seconds)
        : Timer(BEAT_MILLISECONDS, std::max(1, int(1000 * seconds / BEAT_MILLISECONDS))) {}

    // Starts from the full length, also while it is running.
    void renew() {
        reset();
        start();
    }

private:
    static constexpr int BEAT_MILLISECONDS = 1000;
};
