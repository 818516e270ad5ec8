// The upgrade tab and the reforge tab: a grid of the equipment that the smith can work on, with a search and a filter.
#pragma once

#include "model/item/ItemData.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/game/GameSprite.h"
#include "ui/item/ItemFilter.h"
#include "ui/item/ItemGrid.h"

class CraftGearPanel : public GameSprite {
public:
    enum Work { UPGRADE, REFORGE };

    explicit CraftGearPanel(Work work);

    // Points at a worn piece that can be upgraded now.
    void checkTutorial();

private:
    ItemDatas getStacks() const;
    void rebuild();

    const Work _work;
    const std::vector<ItemFilter> _filters;
    TextField& searchTxt = part<TextField>("searchTxt");
    Dropdown& dropdown;
    ListView& list = addItemCells(placeList(itemGrid()));
};
