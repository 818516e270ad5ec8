// Counts whole seconds down to a moment. The server gives the moment as milliseconds elapsed since it, so a future one
// is negative. Only a Counter needs this; whatever else waits for a moment has a Deadline.
#pragma once

#include "runtime/time/Timer.h"

// Sends Event::CHANGE each second, and Event::COMPLETE when its seconds are over: less than one before the moment.
class Countdown : public EventDispatcher {
public:
    // The milliseconds since the moment; negative while it lies ahead.
    double milliseconds() const;
    // Sets the moment and stops the countdown.
    void setMilliseconds(double milliseconds);

    // Returns false, and does not start, if less than a second is left.
    bool start();
    void stop();
    // The seconds to display.
    int seconds() const { return _seconds; }

private:
    int secondsLeft() const;
    void count();

    // On the run clock.
    double _moment = 0;
    int _seconds = 0;
    Ref<Timer> _timer;
};
