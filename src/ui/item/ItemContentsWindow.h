// What a box can give, as the server lists it, with its odds and its price.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"

class ConsumableRef;

class ItemContentsWindow : public GameSpriteWindow {
public:
    // `qty` and `data` are those of a purchase. Without `purchaseable` there is no price and no button to buy.
    explicit ItemContentsWindow(const Ref<ItemRef>& item, int qty = 1, const Ref<Object>& data = {},
                                bool purchaseable = true);

private:
    void created() override;
    void showContents(const ItemDatas& contents);
    // Marks the contents that the player owns, for boxes that tell them apart.
    void updateTiles();
    void updateCost();
    void buy();
    void showOdds();

    const Ref<ItemRef> _item;
    // Null for an item that is no consumable.
    const ConsumableRef* const _box;
    const int _qty;
    const Ref<Object> _data;
    const bool _forSale;
    ItemIcon::Tiles _tiles;

    ListView& list = addItemCells(placeList(itemGrid()));
};
