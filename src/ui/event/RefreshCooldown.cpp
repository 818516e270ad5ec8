/*
 * Disables the refresh button at a restart and enables it when the timer has counted off its
 * seconds.
 */
#include "ui/event/RefreshCooldown.h"

#include "model/utility/Times.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/TextFields.h"

RefreshCooldown::RefreshCooldown(const Sprite& screen, int seconds)
    : _seconds(seconds),
      refreshBtn(screen.part<DisplayObject>("refreshBtn")),
      refreshTxt(screen.part<TextField>("refreshTxt")) {
    _timer->addEventListener(Timer::TIMER, this, &RefreshCooldown::show);
    refreshTxt.setVisible(false);
}

void RefreshCooldown::restart() {
    _timer->reset();
    _timer->start();
    // The first tick comes a second later, so the button is disabled here.
    show();
}

void RefreshCooldown::show() {
    // With 10 seconds, three ticks leave 7 and the tenth leaves 0.
    const int left = _seconds - _timer->currentCount();
    Util::fitText(refreshTxt, Util::timeAbbreviation(left));
    refreshTxt.setVisible(left > 0);
    Util::setObjectEnabled(&refreshBtn, left <= 0);
}
