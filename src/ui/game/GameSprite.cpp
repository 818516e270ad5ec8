#include "ui/game/GameSprite.h"

#include "model/utility/NestedClips.h"
#include "model/utility/Rasterise.h"

GameSprite::GameSprite(const std::string& layout) : GameScreen(layout) {
    Util::setObjects(this);
}

void GameSprite::roundPosition() {
    setPosition(roundHalfUp(x()), roundHalfUp(y()));
}

void GameSprite::convertToShape() {
    if (!_converted)
        Util::convertToShape(*this);
    _converted = true;
}
