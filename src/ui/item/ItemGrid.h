// Grids of item tiles, with an empty slot under each cell. A <list> for one is 68 * columns + 44 wide (12 without its
// bar) and 68 * rows + 12 high.
//
//   ListView& list = addItemCells(placeList(itemGrid()));
#pragma once

#include "model/language/TextKey.h"
#include "ui/utility/ListView.h"

constexpr double ITEM_CELL = 68;

inline ListOptions itemGrid() {
    return {.rowHeight = ITEM_CELL, .columnWidth = ITEM_CELL, .centered = true, .empty = "ui_no_items"_text()};
}

// Draws the slots, which scroll with the list. Returns `list`.
ListView& addItemCells(ListView& list);
