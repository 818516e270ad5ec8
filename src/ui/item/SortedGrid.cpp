/*
 * Sorts a set of tiles by the order chosen in the drop-down and passes them to the list. Sorting
 * runs when tiles are set and when the choice changes.
 */
#include "ui/item/SortedGrid.h"

#include "model/language/LanguageLink.h"
#include "ui/item/ItemGrid.h"

namespace {

std::strong_ordering compareTiles(const ItemIcon& a, const ItemIcon& b, ItemSort::Key key) {
    switch (key) {
        case ItemSort::TOTAL:
            return a.stats().total() <=> b.stats().total();
        case ItemSort::POWER:
            return a.stats().power <=> b.stats().power;
        case ItemSort::STAMINA:
            return a.stats().stamina <=> b.stats().stamina;
        case ItemSort::AGILITY:
            return a.stats().agility <=> b.stats().agility;
        case ItemSort::RARITY:
            return a.itemRef()->rarity() <=> b.itemRef()->rarity();
        case ItemSort::TIER:
            return a.itemRef()->tier() <=> b.itemRef()->tier();
        case ItemSort::NAME:
            break;
    }
    // Names are compared here, as the NAME case leaves the switch.
    return a.itemRef()->name() <=> b.itemRef()->name();
}

}  // namespace

// The options are made before `sorts` is moved, because `dropdown` is declared ahead of `_sorts`.
SortedGrid::SortedGrid(ListView& list, std::vector<ItemSort> sorts, int selected)
    : dropdown(make<Dropdown>(lang::UI_SORT(), makeOptions(sorts, [](const ItemSort& sort) { return sort.label(); }))),
      _list(addItemCells(list)),
      _sorts(std::move(sorts)) {
    dropdown->setSelectedIndex(selected);
    dropdown->on(Event::CHANGE, &list, [this] { sort(); });
}

void SortedGrid::setTiles(ItemIcon::Tiles tiles) {
    _tiles = std::move(tiles);
    sort();
}

void SortedGrid::sort() {
    const std::vector<ItemSort::Key>& keys = _sorts[dropdown->selectedIndex()].keys;
    // The first key that differs decides. With the keys RARITY and TOTAL, rarity 3 with total 10
    // comes before rarity 2 with total 50. Tiles that are equal in all keys keep the order they
    // had before.
    std::ranges::stable_sort(_tiles, [&keys](const Ref<ItemIcon>& a, const Ref<ItemIcon>& b) {
        for (const ItemSort::Key key : keys)
            if (const std::strong_ordering order = compareTiles(*a, *b, key); order != 0)
                return order > 0;
        return false;
    });
    _list.setTiles(_tiles);
}
