// The base of windows whose drawing has frames. It shows the first one.
#pragma once

#include "ui/game/GameMovieclip.h"
#include "ui/game/GameWindow.h"

extern template class GameWindow<GameMovieclip>;

class GameMovieclipWindow : public GameWindow<GameMovieclip> {
public:
    using GameWindow::GameWindow;
};
