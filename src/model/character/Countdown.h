// Counts the whole seconds until something is due. The server tells how long that is past, in milliseconds: below 0
// while it is ahead.
#pragma once

#include "runtime/time/Timer.h"

// Sends Event::CHANGE each second, and Event::COMPLETE when its seconds are over: less than one before the moment.
class Countdown : public EventDispatcher {
public:
    // As of now.
    double milliseconds() const;
    // Stops it.
    void setMilliseconds(double milliseconds);

    // False, and nothing runs, when there is less than a second to count.
    bool start();
    void stop();
    // What players read.
    int seconds() const { return _seconds; }

private:
    int secondsLeft() const;
    void count();

    // On the run clock.
    double _moment = 0;
    int _seconds = 0;
    Ref<Timer> _timer;
};
