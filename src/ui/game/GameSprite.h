// The base of everything drawn that stands still. Its parts lie on whole pixels.
#pragma once

#include "ui/game/GameScreen.h"

class GameSprite : public GameScreen {
public:
    GameSprite() = default;
    // Built from assets/layout/NAME.xml.
    explicit GameSprite(const std::string& layout);

    void roundPosition();
    // Replaces the children by one picture of them. Once only: what is added later stays above it.
    void convertToShape();

private:
    bool _converted = false;
};
