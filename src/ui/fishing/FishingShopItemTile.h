// One ware of the fishing shop, with its price for the chosen quantity. Its tooltip's action buys it.
#pragma once

#include "model/fishing/FishingShopBook.h"
#include "ui/game/GameItemSprite.h"

class ItemIcon;

class FishingShopItemTile : public GameItemSprite {
public:
    explicit FishingShopItemTile(const FishingShopItemRef& row);

    void update() override;

private:
    int multiplier() const;
    void confirmPurchase();

    const FishingShopItemRef _row;
    ItemIcon& icon;
};
