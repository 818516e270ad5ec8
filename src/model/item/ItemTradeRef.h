// A recipe: some items for another.
#pragma once

#include "model/item/ItemData.h"

// Reads both sides of a trade from one row and checks the required items against what the player
// owns.
struct ItemTradeRef {
    explicit ItemTradeRef(const XMLReader& row)
        : requiredItems(ItemData::parseXml(row.child("requirements"))),
          resultItem(row.child("result").child("item")) {}

    ItemDatas requiredItems;
    ItemData resultItem;

    bool requirementsMet() const { return ItemData::owned(requiredItems); }
};
