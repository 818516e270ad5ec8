// The base of screens and art whose drawing has frames. Their parts stay exactly where the frames put them, and they
// slide without a sound.
#pragma once

#include "ui/game/GameScreen.h"

class GameMovieclip : public GameScreen {
public:
    GameMovieclip() = default;
    // Built from assets/layout/NAME.xml.
    explicit GameMovieclip(const std::string& layout) : GameScreen(layout) {}

    // Replaces the children by one picture of what the clip shows now, and gives that.
    Shape* convertToShape();

protected:
    bool silent() const override { return true; }
};
