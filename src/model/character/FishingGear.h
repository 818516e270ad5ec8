// The player's fishing gear: the last choice while it is still owned, else the best available.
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

    // Each is null if the character has none.
    const Ref<EquipmentRef> rod;
    const Ref<BobberRef> bobber;
    const Ref<BaitRef> bait;
};
