#include "model/battle/BattleTriggerRef.h"

#include "model/ability/AbilityBook.h"

BattleTriggerRef::BattleTriggerRef(const XMLReader& trigger)
    : perc(trigger["perc"].real()),
      abilities(AbilityBook::lookupAbilities(trigger["abilities"].text())) {}

void BattleTriggerRef::loadAssets() const {
    for (const Ref<AbilityRef>& ability : abilities)
        ability->loadAssets();
}
