#include "model/date/Deadline.h"

#include <algorithm>

#include "model/date/ServerClock.h"

namespace {

// Far beyond any real wait, and safe to add to a date.
constexpr double LONGEST = 1e15;

}  // namespace

void Deadline::setDate(std::int64_t date) {
    _date = std::clamp<std::int64_t>(date, 0, LONGEST);
    schedule();
}

void Deadline::setMillisecondsLeft(double milliseconds) {
    setDate(ServerClock::getDate() + std::int64_t(milliseconds > 0 ? std::min(milliseconds, LONGEST) : 0));
}

std::int64_t Deadline::millisecondsLeft() const {
    return std::max<std::int64_t>(0, _date - ServerClock::getDate());
}

// The clock is read anew each second, so neither a sleeping device nor a corrected clock can shift the moment.
void Deadline::schedule() {
    _timer = make<Timer>(double(millisecondsLeft() % 1000 + 1), 1);
    _timer->addEventListener(Timer::TIMER, this, &Deadline::onTimer);
    _timer->start();
}

void Deadline::onTimer() {
    const bool over = ServerClock::getDate() > _date;
    if (over)
        stop();
    else
        schedule();
    dispatchEvent(Event::CHANGE);
    if (over)
        dispatchEvent(Event::COMPLETE);
}
