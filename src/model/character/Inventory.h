// Owned items, in the order of acquisition. A used-up item keeps its entry, as a record that it was once owned.
#pragma once

#include "model/item/ItemData.h"

class Inventory : public Object {
public:
    explicit Inventory(const Message& record);

    const ItemDatas& items() const { return _items; }
    // Null if fewer than `minQty` are owned.
    const ItemData* getItem(const ItemRef& item, int minQty = 1) const;
    int getItemQty(const ItemRef& item) const;
    // Also true if the quantity is 0 or less.
    bool hasOwnedItem(const ItemRef& item) const;

    // The items of a type; a negative `subtype` matches any.
    ItemDatas getItemsByType(int itemType, int subtype = -1) const;
    int getItemTypeQty(int itemType, int subtype = -1) const;
    // The consumables that refill a currency.
    ItemDatas getConsumablesByCurrencyID(int currencyID) const;
    // The items that can be reforged.
    ItemDatas getReforgableItems() const;

    // Creates an entry for a new item.
    void addItem(const ItemData& added);
    // Subtracts the quantity, even below 0. Does nothing if there is none of the item.
    void removeItem(const ItemData& removed);
    void setItemQty(const ItemData& changed);

private:
    ItemData* find(const ItemRef& item, int minQty);

    ItemDatas _items;
};
