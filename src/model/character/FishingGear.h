// What the player fishes with: what was chosen last, as long as it is there, or else the best choice.
#pragma once

#include "model/item/ItemData.h"

class BaitRef;
class BobberRef;
class Character;
class EquipmentRef;

struct FishingGear {
    explicit FishingGear(const Character& character);
    ~FishingGear();

    // The weapons that are fishing rods.
    static ItemDatas getFishingRods(const Character& character);

    // Nothing where the character has none.
    const Ref<EquipmentRef> rod;
    const Ref<BobberRef> bobber;
    const Ref<BaitRef> bait;
};
