// Lists what the player owns for one slot of equipment. The tiles' tooltips put the pieces on and take them off.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/SortedGrid.h"

class EquipmentWindow : public GameSpriteWindow {
public:
    explicit EquipmentWindow(int slot);

    // Marks the tiles against the worn piece, and leaves their order as it is.
    void update() override;

private:
    void showSlot(int slot);
    void onCosmetic();

    int _slot = 0;
    SortedGrid _grid;
};
