// Finds any item by its id and its type in the books of the types.
#pragma once

#include <vector>

#include "model/item/ItemRef.h"

class ItemBook {
public:
    // Null for an id that the type's book does not have, and for what is no type.
    static Ref<ItemRef> lookup(int id, int type);
    static std::vector<Ref<ItemRef>> getAllItems();
};
