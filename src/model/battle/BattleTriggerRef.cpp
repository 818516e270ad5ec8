#include "model/battle/BattleTriggerRef.h"

#include "model/ability/AbilityBook.h"
#include "runtime/platform/Log.h"

BattleTriggerRef::BattleTriggerRef(const XMLReader& trigger)
    : perc(trigger["perc"].real()),
      abilities(AbilityBook::lookupAbilities(trigger["abilities"].text())) {
    // Other rows may go without abilities, but a trigger without any does nothing.
    if (!trigger["abilities"].exists())
        warn("Unable to locate abilities ''");
}

void BattleTriggerRef::loadAssets() const {
    for (const Ref<AbilityRef>& ability : abilities)
        ability->loadAssets();
}
