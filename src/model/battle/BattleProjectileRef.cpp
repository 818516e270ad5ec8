/*
 * Turns a projectile's row into constant fields and makes its art from them on request.
 */
#include "model/battle/BattleProjectileRef.h"

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/battle/BattleBook.h"

// The trail effect is looked up right here, so BattleBook has to read its effects before its
// projectiles; an effect read later would not be found.
BattleProjectileRef::BattleProjectileRef(int, const XMLReader& row)
    : link(row["link"].link()),
      asset(AssetURL::of(AssetURL::ABILITY_PROJECTILE, row["asset"].written)),
      definition(row["definition"].text()),
      loadLocal(row["loadLocal"].flag(true)),
      weapon(row["weapon"].flag(false)),
      speed(row["speed"].real(DEFAULT_SPEED)),
      trailEffectRef(BattleBook::lookupEffect(row["trailEffect"].written)),
      trailDelay(row["trailDelay"].integer(100)),
      rotate(row["rotate"].flagWord(true)),
      rotation(row["rotation"].real()),
      spin(row["spin"].real()),
      spread(row["spread"].real()),
      offset(row["offset"].point()),
      center(row["center"].flag(true)),
      scale(row["scale"].real(1)) {}

Ref<Asset> BattleProjectileRef::getAsset(bool centered, double extraScale) const {
    // The two scales multiply: a row's 0.5 with an extra 2 gives 1.
    return AssetLoader::getAsset(
        asset, {.center = centered, .loadLocal = loadLocal, .scale = scale * extraScale, .definition = definition});
}

void BattleProjectileRef::loadAssets() const {
    // The returned asset is dropped; the call only serves to start the load.
    if (!AssetLoader::assetIsCached(asset))
        getAsset();
}
