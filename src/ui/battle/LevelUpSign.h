// "Level up" in gold. An end view places it where nothing else is written.
#pragma once

#include "ui/display/DisplayEffects.h"
#include "ui/game/GameSprite.h"

class LevelUpSign : public GameSprite {
public:
    LevelUpSign() : GameSprite("battle/LevelUpSign") { setVisible(false); }

    void show() {
        setVisible(true);
        Util::zoomIn(this);
    }
};
