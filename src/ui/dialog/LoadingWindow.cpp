/*
 * Keeps a list of numbered waits and stays open until the list is empty. begin() adds a wait with
 * its own timeout, and end() removes it by number, then either shows the text of the latest
 * remaining wait or has DialogManager hide the window. The shade behind it is fitted anew whenever
 * the screen changes.
 */
#include "ui/dialog/LoadingWindow.h"

#include <algorithm>

#include "model/language/LanguageLink.h"
#include "runtime/time/PropertyTween.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"

LoadingWindow::LoadingWindow(const LoadingOptions& options)
    : GameSprite("dialog/LoadingWindow"),
      _dim(options.dim),
      _fade(options.fade) {
    nameTxt.setHtmlText(lang::UI_LOADING());
    Util::resizeText(nameTxt);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &LoadingWindow::fitScreen);
    fitScreen();
}

int LoadingWindow::begin(const LoadingOptions& options) {
    // Numbers start at 1 and are not reused within a window, so prolong() and end() ignore the
    // number of a wait that has already gone.
    _waits.push_back({++_lastNumber, options.text, {}});
    if (options.timeout)
        _waits.back().timeout.start(options.giveUp);
    showLastText();
    return _lastNumber;
}

void LoadingWindow::prolong(int wait) {
    if (const auto prolonged = std::ranges::find(_waits, wait, &Wait::number); prolonged != _waits.end())
        prolonged->timeout.start();
}

void LoadingWindow::end(int wait) {
    const auto ended = std::ranges::find(_waits, wait, &Wait::number);
    if (ended == _waits.end())
        return;
    ended->timeout.stop();
    _waits.erase(ended);
    if (_waits.empty())
        DialogManager::hideLoading();
    else
        showLastText();
}

// Needs at least one wait; end() therefore checks for an empty list first.
void LoadingWindow::showLastText() {
    const std::string& text = _waits.back().text;
    descTxt.setVisible(!text.empty());
    descTxt.setHtmlText(text);
}

void LoadingWindow::fitScreen() {
    center();
    Shape* bg = addBG(_dim);
    if (!_fade)
        return;
    // The shade starts clear and takes one second to reach _dim. This runs on each screen update
    // too, so the fade then begins again.
    bg->setAlpha(0);
    PropertyTween::to(bg, 1, {.alpha = _dim});
}

// The window can be removed while waits are still open. Their timeouts are stopped so that none
// runs out for a cover that has gone, and a later end() finds no wait.
void LoadingWindow::remove() {
    for (Wait& wait : _waits)
        wait.timeout.stop();
    _waits.clear();
    cancelCallbacks(this);
    GameSprite::remove();
}
