// What flies from a combatant to its target.
#pragma once

#include "model/battle/ParticleRef.h"

class Asset;

class BattleProjectileRef : public Object {
public:
    static constexpr double DEFAULT_SPEED = 200;

    BattleProjectileRef(int id, const XMLReader& row);

    const std::string link;
    // The path of the art, and its name within a clip file.
    const std::string asset, definition;
    const bool loadLocal;
    // Whether a player's main-hand item flies in place of the art.
    const bool weapon;
    // In pixels a second.
    const double speed;
    // Made again and again along the flight, `trailDelay` milliseconds apart; null for no trail.
    const Ref<ParticleRef> trailEffectRef;
    const int trailDelay;
    // Whether the art faces the way it flies; degrees added to that; degrees that it turns each frame.
    const bool rotate;
    const double rotation, spin;
    // The size of the square around the target in which it lands.
    const double spread;
    const Point offset;
    // Whether the flight starts at the thrower's projectile point and not at its feet.
    const bool center;
    const double scale;

    Ref<Asset> getAsset(bool centered = false, double extraScale = 1) const;
    // Fetches the art ahead of its first use.
    void loadAssets() const;
};
