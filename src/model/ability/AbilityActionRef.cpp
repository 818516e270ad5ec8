/*
 * Reads one action of an ability from its row, computes the range of its amounts and loads its
 * art.
 */
#include "model/ability/AbilityActionRef.h"

#include <algorithm>
#include <cmath>

#include "model/battle/BattleBook.h"
#include "model/equipment/EquipmentRef.h"

AbilityActionRef::AbilityActionRef(int id, const XMLReader& action)
    : id(id),
      value(action["value"].real()),
      spread(action["spread"].real(0.1)),
      random(action["random"].integer()),
      pierce(action["pierce"].integer()),
      bounces(action["bounces"].integer()),
      duration(action["duration"].real(DEFAULT_DURATION)),
      animate(action["animate"].flag(false)),
      projectileRef(BattleBook::lookupProjectile(action["projectile"].written)),
      projectileSource(EquipmentRef::getEquipmentType(action["projectileSource"].written)),
      projectileOffset(action["projectileOffset"].point()),
      effectStart(BattleBook::lookupEffect(action["effectStart"].written)),
      effectEnd(BattleBook::lookupEffect(action["effectEnd"].written)) {}

// With power 200, value 50, factor 1 and spread 0.1 the amount is 10000 and the reach 1000, which
// gives 90 to 110. The reach uses the absolute amount, so a cure of value -50 still has its lower
// number first: -110 to -90.
Point AbilityActionRef::getValueRange(int power, double mult) const {
    const double amount = power * (value * mult), reach = std::abs(amount) * std::max(0.0, spread);
    return {(amount - reach) / VALUE_DIVIDER, (amount + reach) / VALUE_DIVIDER};
}

// Rounds magnitudes, with halves going up. A cure from -110 to -90 would read 110 to 90 without
// its sign, so the two are swapped.
Point AbilityActionRef::getTotalValueRange(int power, double mult) const {
    const auto [low, high] = getValueRange(power, mult);
    const double first = std::floor(std::abs(low) + 0.5), second = std::floor(std::abs(high) + 0.5);
    return low < 0 || high < 0 ? Point{second, first} : Point{first, second};
}

void AbilityActionRef::loadAssets() const {
    if (projectileRef)
        projectileRef->loadAssets();
    for (const Ref<ParticleRef>& effect : {effectStart, effectEnd})
        if (effect)
            effect->loadAssets();
}
