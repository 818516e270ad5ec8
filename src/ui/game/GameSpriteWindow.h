// The base of nearly every window: a GameWindow whose layout has no frames.
#pragma once

#include "ui/game/GameSpriteContainer.h"
#include "ui/game/GameWindow.h"

extern template class GameWindow<GameSpriteContainer>;

class GameSpriteWindow : public GameWindow<GameSpriteContainer> {
public:
    using GameWindow::GameWindow;
};
