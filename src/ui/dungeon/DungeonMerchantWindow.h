// A merchant in a dungeon, who offers one stack. Its price is that of its rarity, not of the item.
#pragma once

#include "model/item/ItemData.h"
#include "ui/dungeon/DungeonObjectWindow.h"
#include "ui/item/ItemPurchase.h"

class DungeonMerchantWindow : public DungeonObjectWindow {
public:
    DungeonMerchantWindow(Dungeon& dungeon, DungeonObject& object);

    // Call it when the run has given the player items: after an order, they are the ware.
    void reportSale();

private:
    void update() override;
    void act() override;

    const ItemData _offer;
    // Whose price is paid. Null if the rarity names none; then nothing can be bought.
    const Ref<ItemRef> _service;
    // The last order, until it has been reported.
    std::optional<Purchase> _order;
};
