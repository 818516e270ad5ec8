/*
 * Adds a countdown to the list of bonuses. A Deadline drives it: each change redraws the bar and
 * the time through update(), and its completion slides the window out.
 */
#include "ui/game/GameModifierTimeWindow.h"

#include "model/date/Deadline.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/utility/Times.h"
#include "ui/display/TextFields.h"
#include "ui/utility/FillBar.h"

GameModifierTimeWindow::GameModifierTimeWindow(const std::string& name, double remaining, double total,
                                               const GameModifiers& modifiers)
    : GameModifierListWindow(modifiers, "game/GameModifierTimeWindow"),
      _total(total),
      _end(make<Deadline>()) {
    sourceTxt.setHtmlText(name);
    Util::resizeText(sourceTxt);
    showText("timeNameTxt", Util::formatLabel(lang::UI_TIME_REMAINING()));
    showText("listNameTxt", Util::formatLabel(lang::UI_BONUSES()));
    _end->addEventListener(Event::CHANGE, this, &GameModifierTimeWindow::update);
    _end->on(Event::COMPLETE, this, [this] { scrollOut(); });
    // Set after the listeners are added, so that they miss no event of the deadline.
    _end->setMillisecondsLeft(remaining);
    // Shows the first values without waiting for a change.
    GameModifierTimeWindow::update();
}

double GameModifierTimeWindow::getMillisecondsRemaining() const {
    return double(_end->millisecondsLeft());
}

void GameModifierTimeWindow::update() {
    // The bar shows the share that is left: 30000 of 120000 ms fills a quarter.
    fillBar(timeBar, getMillisecondsRemaining() / _total);
    timeTxt.setText(Util::timeFormatClean(double(_end->secondsLeft())));
}
