// One cost of a recipe: the item with the quantity that the player owns, and beside it the quantity required.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSprite.h"

class ItemIcon;

class ItemCraftTile : public GameSprite {
public:
    // The cost of a `locked` recipe is shown as a mystery.
    explicit ItemCraftTile(const ItemData& required, bool locked = false, double multiplier = 1);

    void update() override;

private:
    const Ref<ItemRef> _item;
    const double _required;
    const bool _locked;
    ItemIcon& icon;
};
