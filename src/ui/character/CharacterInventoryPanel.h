// The player's bag: a grid of all that the character owns, under a filter that is remembered.
#pragma once

#include <unordered_map>

#include "ui/dropdown/Dropdown.h"
#include "ui/item/ItemFilter.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"

class CharacterInventoryPanel : public GameSprite {
public:
    CharacterInventoryPanel();

    void update() override;
    void checkTutorial();

private:
    void onFilter();
    // Makes the tile when it is first seen, and brings it up to date.
    Ref<ItemIcon> tileOf(const ItemData& stack);

    const std::vector<ItemFilter> _filters;
    // In the order of the grid.
    ItemDatas _shown;
    std::unordered_map<const ItemRef*, Ref<ItemIcon>> _tiles;

    Dropdown& dropdown;
    ListView& list = addItemCells(placeList(itemGrid()));
};
