// The base of rows and tiles. While one is invisible its children are off the stage, so rows out of view cost nothing.
// They can still be measured.
#pragma once

#include "ui/game/GameSprite.h"

class GameSpriteContainer : public GameSprite {
public:
    using GameSprite::GameSprite;

    void setVisible(bool visible) override {
        GameSprite::setVisible(visible);
        setChildrenOffStage(!visible);
    }

    // Builds the expensive parts. Lists call it once, when the tile first comes into view.
    virtual void loadAssets() {}
};
