// The base of rows and tiles. While one is invisible its contents are off the stage, so that long lists cost nothing
// where nobody looks; they can still be measured.
#pragma once

#include "ui/game/GameSprite.h"

class GameSpriteContainer : public GameSprite {
public:
    using GameSprite::GameSprite;

    void setVisible(bool visible) override {
        GameSprite::setVisible(visible);
        setChildrenOffStage(!visible);
    }

    // Makes what takes time. Lists call it once, when the tile is first seen.
    virtual void loadAssets() {}
};
