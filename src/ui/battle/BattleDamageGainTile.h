// Shows the enrage that the current combatant can spend. Sends Event::SELECT when it is pressed.
#pragma once

#include "ui/game/GameTextSprite.h"

class BattleDamageGainTile : public GameTextSprite {
public:
    BattleDamageGainTile();

    // The tile is hidden at 0.
    void setDamageGain(int value);

private:
    void onClick();
};
