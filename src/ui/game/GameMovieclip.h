// The base of screens and art whose layout has frames. Their parts are not snapped to whole pixels, and they slide
// without a sound.
#pragma once

#include "ui/game/GameScreen.h"

class GameMovieclip : public GameScreen {
public:
    GameMovieclip() = default;
    // Built from assets/layout/NAME.xml.
    explicit GameMovieclip(const std::string& layout) : GameScreen(layout) {}

    // Replaces the children by a snapshot of the current frame, and returns it.
    Shape* convertToShape();

protected:
    bool silent() const override { return true; }
};
