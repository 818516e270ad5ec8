// A moment on the server's clock that somebody waits for: the end of an event, a sale or an effect.
#pragma once

#include <cstdint>

#include "runtime/time/Timer.h"

// Sends Event::CHANGE whenever secondsLeft() changes, and Event::COMPLETE once, just after the moment and never before.
class Deadline : public EventDispatcher {
public:
    // `date` is in milliseconds since 1970. For one that is past, COMPLETE comes with the next turn of the loop.
    void setDate(std::int64_t date);
    void setMillisecondsLeft(double milliseconds);
    void stop() { _timer = nullptr; }
    bool running() const { return bool(_timer); }

    // Both are 0 once the moment has come. Seconds are rounded up.
    std::int64_t millisecondsLeft() const;
    std::int64_t secondsLeft() const { return (millisecondsLeft() + 999) / 1000; }

private:
    void schedule();
    void onTimer();

    std::int64_t _date = 0;
    Ref<Timer> _timer;
};
