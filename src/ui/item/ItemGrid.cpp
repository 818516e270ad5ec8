/*
 * Lays a sheet of empty slots behind a list's tiles and shifts it with the scroll bar, so that a
 * few rows of sprites serve a list of any length.
 */
#include "ui/item/ItemGrid.h"

ListView& addItemCells(ListView& list) {
    const Ref<Sprite> cells = make<Sprite>();
    cells->setMouseEnabled(false);
    cells->setMouseChildren(false);
    // One row more than fits, for the one that scrolls in.
    for (int row = 0; (row - 1) * ITEM_CELL < list.height(); ++row)
        for (int column = 0; column < list.columns(); ++column)
            cells->addChild(make<Sprite>("item/ItemCell"))->setPosition(column * ITEM_CELL, row * ITEM_CELL);
    list.addChildAt(cells.get(), 0);
    // For a contents y of -150 the sheet stands at fmod(-150, 68) = -14, so it never moves a whole
    // cell.
    list.scrollBar().on(Event::CHANGE, &list,
                        [&list, slots = cells.get()] { slots->setY(std::fmod(list.contents().y(), ITEM_CELL)); });
    return list;
}
