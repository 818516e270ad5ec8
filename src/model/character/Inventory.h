// The items that somebody owns, in the order in which they came. Something that is used up keeps its place, so that one
// can tell what has been owned.
#pragma once

#include "model/item/ItemData.h"

class Inventory : public Object {
public:
    explicit Inventory(const Message& record);

    const ItemDatas& items() const { return _items; }
    // Nothing when there are fewer.
    const ItemData* getItem(const ItemRef& item, int minQty = 1) const;
    int getItemQty(const ItemRef& item) const;
    // 0 and less of an item counts as owned, too.
    bool hasOwnedItem(const ItemRef& item) const;

    // What there is of a type; of any subtype when that is below 0.
    ItemDatas getItemsByType(int itemType, int subtype = -1) const;
    int getItemTypeQty(int itemType, int subtype = -1) const;
    // What refills a currency.
    ItemDatas getConsumablesByCurrencyID(int currencyID) const;
    // What can be reforged into one of several others.
    ItemDatas getReforgableItems() const;

    // Makes a place for an item that has none.
    void addItem(const ItemData& added);
    // Takes it from what there is, even more than that. Nothing is taken where there is none.
    void removeItem(const ItemData& removed);
    void setItemQty(const ItemData& changed);

private:
    ItemData* find(const ItemRef& item, int minQty);

    ItemDatas _items;
};
