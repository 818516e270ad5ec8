#include "ui/game/GameSprite.h"

#include "ui/display/DisplayPlace.h"
#include "ui/display/Rasterise.h"

GameSprite::GameSprite(const std::string& layout) : GameScreen(layout) {
    Util::snapToPixels(*this);
}

void GameSprite::roundPosition() {
    setPosition(roundHalfUp(x()), roundHalfUp(y()));
}

void GameSprite::convertToShape() {
    if (!_converted)
        Util::convertToShape(*this);
    _converted = true;
}
