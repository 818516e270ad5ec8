// The effects and the projectiles that abilities name by their links.
#pragma once

#include "model/battle/BattleProjectileRef.h"
#include "model/book/Table.h"

class BattleBook {
public:
    static void init(const XMLReader& document) {
        _effects.read(document.children("effects/effect"));
        _projectiles.read(document.children("projectiles/projectile"));
    }

    // In any case; null for an empty or unknown link.
    static Ref<ParticleRef> lookupEffect(std::string_view link) { return _effects.lookup(link); }
    static Ref<BattleProjectileRef> lookupProjectile(std::string_view link) { return _projectiles.lookup(link); }

private:
    static inline Table<ParticleRef, BY_LINK> _effects;
    static inline Table<BattleProjectileRef, BY_LINK> _projectiles;
};
