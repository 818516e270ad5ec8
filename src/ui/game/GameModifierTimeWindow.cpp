#include "ui/game/GameModifierTimeWindow.h"

#include "model/utility/Times.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "ui/display/TextFields.h"
#include "ui/utility/FillBar.h"

GameModifierTimeWindow::GameModifierTimeWindow(const std::string& name, double remaining, double total,
                                               const GameModifiers& modifiers)
    : GameModifierListWindow(modifiers, "game/GameModifierTimeWindow"),
      _total(total),
      _end(double(RunClock::now()) + remaining),
      _timer(make<Timer>(1000)) {
    sourceTxt.setHtmlText(name);
    Util::resizeText(sourceTxt);
    _timer->addEventListener(Timer::TIMER, this, &GameModifierTimeWindow::onSecond);
    _timer->start();
    GameModifierTimeWindow::update();
}

double GameModifierTimeWindow::getMillisecondsRemaining() const {
    return _end - double(RunClock::now());
}

void GameModifierTimeWindow::onSecond() {
    if (getMillisecondsRemaining() > 0)
        update();
    else
        scrollOut();
}

void GameModifierTimeWindow::update() {
    fillBar(timeBar, getMillisecondsRemaining() / _total);
    timeTxt.setText(Util::timeFormatClean(getMillisecondsRemaining() / 1000));
}
