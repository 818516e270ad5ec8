// One cost of a recipe: the item with the quantity that the player owns, and beside it, or below it, the quantity
// required.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSprite.h"

class ItemIcon;

class ItemCraftTile : public GameSprite {
public:
    enum Layout { WIDE, NARROW };

    // The cost of a `locked` recipe is shown as a mystery.
    ItemCraftTile(const ItemData& required, bool locked, double multiplier, Layout layout);

    void update() override;

private:
    const Ref<ItemRef> _item;
    const double _required;
    const bool _locked;
    ItemIcon& icon;
};
