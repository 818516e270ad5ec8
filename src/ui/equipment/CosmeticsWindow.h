// Lets the player choose the look of a worn piece or of the mount, among those ever owned. The choice is saved at once.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/RarityFilter.h"

class EquipmentRef;

class CosmeticsWindow : public GameSpriteWindow {
public:
    // Without a piece it offers the looks of mounts.
    explicit CosmeticsWindow(const Ref<EquipmentRef>& piece);

    void update() override;

private:
    int slot() const;
    // Null clears the look.
    void save(const Ref<ItemRef>& look);

    const Ref<EquipmentRef> _piece;
    RarityFilter& filter;
    ListView& list = addItemCells(placeList(itemGrid()));
};
