// The bars of a combatant: health, shield, meter and the time until its turn. They stand beside the combatant in the
// same parent, so that they can lie above all figures. The origin is the middle of their lower edge.
#pragma once

#include "ui/game/GameSprite.h"

class BattleEntityOverlay : public GameSprite {
public:
    BattleEntityOverlay();

    // A total of 0 shows an empty bar.
    void setHealth(int current, int total);
    void setShield(int current, int total);
    void setMeter(int current, int total);
    void setCooldown(int elapsed, int total);

private:
    Clip& healthBar = part<Clip>("healthBar");
    Clip& shieldBar = part<Clip>("shieldBar");
    Clip& meterBar = part<Clip>("meterBar");
    Clip& cooldownBar = part<Clip>("cooldownBar");
    Clip& meterOverlay = part<Clip>("meterOverlay");
};
