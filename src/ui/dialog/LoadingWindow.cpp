#include "ui/dialog/LoadingWindow.h"

#include "model/language/TextKey.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"

LoadingWindow::LoadingWindow(const std::string& text, bool timeout, double bgAlpha, bool bgTween)
    : GameSprite("dialog/LoadingWindow"),
      _bgAlpha(bgAlpha),
      _bgTween(bgTween) {
    nameTxt.setHtmlText("ui_loading"_text());
    Util::resizeText(nameTxt);
    setText(text, timeout);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &LoadingWindow::fitScreen);
    fitScreen();
}

void LoadingWindow::setText(const std::string& text, bool timeout) {
    descTxt.setVisible(!text.empty());
    descTxt.setHtmlText(text);
    if (timeout)
        _timeout.start();
    else
        _timeout.stop();
}

void LoadingWindow::fitScreen() {
    center();
    Shape* bg = addBG(_bgAlpha);
    if (!_bgTween)
        return;
    bg->setAlpha(0);
    PropertyTween::to(bg, 1, {.alpha = _bgAlpha});
}

void LoadingWindow::remove() {
    _timeout.stop();
    cancelCallbacks(this);
    GameSprite::remove();
}
