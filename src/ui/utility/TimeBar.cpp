/*
 * Counts down to a fixed end time on the run clock, so late ticks do not lengthen the countdown.
 */
#include "ui/utility/TimeBar.h"

#include <algorithm>

#include "model/language/LanguageLink.h"
#include "runtime/time/RunClock.h"
#include "ui/utility/FillBar.h"

TimeBar::TimeBar() : GameSprite("utility/TimeBar") {
    TimeBar::update();
}

void TimeBar::setTimer(int seconds) {
    stopTimer();
    _total = _remaining = seconds;
    update();
    if (seconds <= 0)
        return;
    _end = RunClock::now() + 1000 * std::int64_t(seconds);
    _timer = make<Timer>(1000);
    _timer->addEventListener(Timer::TIMER, this, &TimeBar::onSecond);
    _timer->start();
}

// Rounds up: 2500 ms left show as 3, and 0 appears only at the end.
void TimeBar::onSecond() {
    // Not one less: the device may have slept.
    _remaining = int(std::max<std::int64_t>(0, (_end - RunClock::now() + 999) / 1000));
    update();
    if (_remaining > 0)
        return;
    // Goes before the event, so that a listener can call setTimer() without losing the new timer.
    stopTimer();
    dispatchEvent(Event::COMPLETE);
}

void TimeBar::update() {
    fillBar(timeBar, double(_remaining) / _total);
    timeTxt.setText(lang::TIME_FORMAT_SECOND_ABBREVIATION({_remaining}));
}
