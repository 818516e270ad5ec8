// One option of the drop-down over a grid of items: all of them, one type, or one kind of equipment.
#pragma once

#include <vector>

#include "ui/dropdown/DropdownObject.h"

class ItemRef;

struct ItemFilter {
    // 0 for all types; -1 for all subtypes.
    int itemType = 0, subtype = -1;

    // Appends equipment as a whole, and then each of its kinds.
    static void addEquipment(std::vector<ItemFilter>& filters);
    static std::vector<DropdownObject> toOptions(const std::vector<ItemFilter>& filters);

    bool matches(const ItemRef& item) const;
};
