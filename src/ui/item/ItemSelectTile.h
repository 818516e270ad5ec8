// One candidate of the item select window, with how many of it the player owns.
#pragma once

#include "model/item/ItemRef.h"
#include "ui/game/ClickTile.h"

class ItemIcon;

class ItemSelectTile : public ClickTile {
public:
    explicit ItemSelectTile(const Ref<ItemRef>& itemRef);

    const Ref<ItemRef> itemRef;

    void update() override;

private:
    ItemIcon& icon;
};
