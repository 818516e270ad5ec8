// Tells which items are upgrades of others: their ranks, and from which item each borrows its looks.
#pragma once

#include <vector>

#include "model/item/ItemRef.h"

class ItemRanks {
public:
    // Gives them to the items of one type, once all of these are read.
    static void set(const std::vector<Ref<ItemRef>>& items);

private:
    static int countRanks(const Ref<ItemRef>& base);
    static void setUpgrades(const ItemRef& item, int ranks);
};
