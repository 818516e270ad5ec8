// A chance that a bonus sets off one of some abilities during a fight.
#pragma once

#include "model/ability/AbilityRef.h"

struct BattleTriggerRef {
    explicit BattleTriggerRef(const XMLReader& trigger);

    // In percent.
    double perc;
    Abilities abilities;

    // Fetches the art of all its abilities ahead of their first use.
    void loadAssets() const;
};
