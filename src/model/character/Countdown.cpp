/*
 * Keeps the moment on the run clock and lets a one-second timer drive count, which sends the
 * events.
 */
#include "model/character/Countdown.h"

#include <algorithm>
#include <limits>

#include "runtime/time/RunClock.h"

double Countdown::milliseconds() const {
    return double(RunClock::now()) - _moment;
}

void Countdown::setMilliseconds(double milliseconds) {
    stop();
    _moment = double(RunClock::now()) - milliseconds;
}

bool Countdown::start() {
    stop();
    // With 10.4 seconds left this is 10, and the first count makes it 9.
    _seconds = secondsLeft();
    if (_seconds == 0)
        return false;
    _timer = make<Timer>(1000);
    _timer->addEventListener(Timer::TIMER, this, &Countdown::count);
    _timer->start();
    // The second that has begun no longer counts.
    count();
    return true;
}

void Countdown::stop() {
    _timer = nullptr;
}

int Countdown::secondsLeft() const {
    // One below the maximum, so that count can add 1 without overflow.
    return int(std::clamp<double>(-milliseconds() / 1000, 0, std::numeric_limits<int>::max() - 1));
}

void Countdown::count() {
    // Catch up after the device has slept.
    _seconds = std::min(_seconds, secondsLeft() + 1) - 1;
    dispatchEvent(Event::CHANGE);
    if (_seconds < 0) {
        // Stops first because a listener may call start again, as Counter::refill does, and its
        // new timer must survive.
        stop();
        dispatchEvent(Event::COMPLETE);
    }
}
