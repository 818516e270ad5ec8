// Finds any item by its id and its type in the books of the types.
#pragma once

#include <limits>
#include <vector>

#include "model/item/ItemRef.h"

class ItemBook {
public:
    // Null for an id that the type's book does not have, and for what is no type.
    static Ref<ItemRef> lookup(int id, int type);
    // The items whose ids lie in the range, both ends included. The limits of rank and tier only count for equipment:
    // without them, its upgrades are left out.
    static std::vector<Ref<ItemRef>> getItemsByType(int type, int minID = 0, int maxID = MOST, int maxRank = 0,
                                                    int minTier = 0);
    static std::vector<Ref<ItemRef>> getAllItems();

private:
    static constexpr int MOST = std::numeric_limits<int>::max();
};
