// The banner of a victory: a light, a shield, two swords and a ribbon with the title.
#pragma once

#include "ui/game/GameSprite.h"

class VictoryTween : public GameSprite {
public:
    VictoryTween();

    // Lets the pieces fly together, and sends Event::COMPLETE when they have.
    void animate();
};
