#include "ui/utility/TimeBar.h"

#include "model/language/TextKey.h"
#include "ui/utility/FillBar.h"

TimeBar::TimeBar() : GameSprite("utility/TimeBar") {
    TimeBar::update();
}

void TimeBar::setTimer(int seconds) {
    _total = _remaining = seconds;
    _timer = make<Timer>(1000, seconds);
    _timer->addEventListener(Timer::TIMER, this, &TimeBar::onSecond);
    _timer->start();
    update();
}

void TimeBar::onSecond() {
    --_remaining;
    update();
    if (_remaining == 0)
        dispatchEvent(Event::COMPLETE);
}

void TimeBar::update() {
    fillBar(timeBar, double(_remaining) / _total);
    timeTxt.setText("time_format_second_abbreviation"_text({_remaining}));
}
