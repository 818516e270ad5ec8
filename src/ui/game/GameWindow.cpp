#include "ui/game/GameWindow.h"

#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/game/GameMovieclip.h"
#include "ui/game/GameSpriteContainer.h"

template <class Base>
GameWindow<Base>::GameWindow(const std::string& layout, const WindowOptions& options)
    : Base(layout),
      _options(options) {
    GameWindow::center();
    if (_options.scroll) {
        Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &GameWindow::onFirstFrame);
        this->setAlpha(0);
    }
}

template <class Base>
void GameWindow<Base>::center() {
    Base::center();
    if (_options.background)
        _bg = this->addBG(_options.backgroundAlpha);
}

template <class Base>
void GameWindow<Base>::onFirstFrame() {
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &GameWindow::onFirstFrame);
    // A window that was closed before it appeared never slides in.
    if (this->scrollingOut())
        return;
    this->setAlpha(1);
    this->scrollIn(1, true, _options.scrollAlpha);
}

template <class Base>
void GameWindow<Base>::listenForClose() {
    this->onPress("closeBtn", &GameWindow::onClose);
    this->listenForBack(this, &GameWindow::onClose);
}

template class GameWindow<GameSpriteContainer>;
template class GameWindow<GameMovieclip>;
