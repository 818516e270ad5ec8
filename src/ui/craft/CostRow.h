// All costs of a recipe, side by side. More than three are narrow, and move together to stay within the row's place.
#pragma once

#include "ui/craft/ItemCraftTile.h"

class CostRow : public GameSprite {
public:
    explicit CostRow(const ItemDatas& costs, bool locked = false, double multiplier = 1);

    void fitPlace(Point size) override;
    void update() override;

private:
    std::vector<ItemCraftTile*> _tiles;
};
