// The cost of upgrading, reforging or rerolling an item.
#pragma once

#include "model/item/ItemData.h"
#include "model/rarity/RarityRef.h"

class CraftRef : public Object {
public:
    CraftRef(int id, const XMLReader& row);

    // The place among the rows of its kind.
    const int id;
    const std::string link;
    // Below 0 for all ranks.
    const int rank;
    const int itemType;
    const Ref<RarityRef> rarityRef;
    const ItemDatas requiredItems;

    // Whether the player can pay it now. Every earlier reroll of the same item adds the price once more.
    bool requirementsMet(int rerolls = 0) const { return ItemData::owned(requiredItems, rerolls + 1); }
};

class CraftUpgradeRef : public CraftRef {
    using CraftRef::CraftRef;
};
class CraftReforgeRef : public CraftRef {
    using CraftRef::CraftRef;
};
class CraftRerollRef : public CraftRef {
    using CraftRef::CraftRef;
};
