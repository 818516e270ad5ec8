// A grid of item tiles in an order that the player chooses from a drop-down, which the owner places. It serves the
// windows in which equipment and enchants are chosen.
#pragma once

#include "model/language/TextKey.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/item/ItemIcon.h"
#include "ui/utility/ListView.h"

struct ItemSort {
    enum Key { TOTAL, POWER, STAMINA, AGILITY, RARITY, TIER, NAME };

    TextKey label;
    // Compared in turn, all descending.
    std::vector<Key> keys;
};

class SortedGrid {
public:
    // An index of `selected` that has no order leaves the first one.
    SortedGrid(ListView& list, std::vector<ItemSort> sorts, int selected = 0);

    const Ref<Dropdown> dropdown;

    void setTiles(ItemIcon::Tiles tiles);
    const ItemIcon::Tiles& tiles() const { return _tiles; }

private:
    void sort();

    ListView& _list;
    const std::vector<ItemSort> _sorts;
    ItemIcon::Tiles _tiles;
};
