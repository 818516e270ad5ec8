#include "ui/event/RefreshCooldown.h"

#include "ui/display/DisplayColor.h"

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
    show();
}

void RefreshCooldown::show() {
    const int left = _seconds - _timer->currentCount();
    refreshTxt.setText(std::to_string(left));
    refreshTxt.setVisible(left > 0);
    Util::setObjectEnabled(&refreshBtn, left <= 0);
}
