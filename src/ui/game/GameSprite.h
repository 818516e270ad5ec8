// The base of drawn classes without frames. Its parts are snapped to whole pixels.
#pragma once

#include "ui/game/GameScreen.h"

class GameSprite : public GameScreen {
public:
    GameSprite() = default;
    // Built from assets/layout/NAME.xml.
    explicit GameSprite(const std::string& layout);

    void roundPosition();
    // Replaces the children by a snapshot of them. Works once; children added later stay above it.
    void convertToShape();

private:
    bool _converted = false;
};
