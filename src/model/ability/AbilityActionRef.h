// One blow, shot or cure of an ability.
#pragma once

#include "model/battle/BattleProjectileRef.h"

struct AbilityActionRef {
    static constexpr double VALUE_DIVIDER = 100, DEFAULT_DURATION = 0.05;

    AbilityActionRef(int id, const XMLReader& action);

    // Counts through the actions of all abilities. The server names actions by it.
    int id;
    // Damage per point of power, in hundredths; negative values heal.
    double value;
    // The random spread, as a fraction of the amount.
    double spread;
    // The numbers of random targets, of pierced targets and of bounces.
    int random, pierce, bounces;
    // The pause after a change of health, in seconds.
    double duration;
    // Whether the performer plays the ability's animation again before the projectile leaves.
    bool animate;
    // What flies to the target; null if nothing does.
    Ref<BattleProjectileRef> projectileRef;
    // The equipment type whose art the projectile starts from.
    int projectileSource;
    Point projectileOffset;
    // On the performer when the action begins, and on the target when it lands. Both may be null.
    Ref<ParticleRef> effectStart, effectEnd;

    // The minimum and maximum amounts.
    Point getValueRange(int power, double mult) const;
    // The range as texts show it: whole numbers without a sign, the smaller one first.
    Point getTotalValueRange(int power, double mult) const;
    // Fetches the art of its projectile and effects ahead of their first use.
    void loadAssets() const;
};
