// The exchange tab: the player marks spare items and hands them in for whatever the server gives.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSprite.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"

class CraftExchangePanel : public GameSprite {
public:
    CraftExchangePanel();

private:
    // Clears all marks, too.
    void rebuild();
    Ref<ItemIcon> makeTile(const ItemData& stack);
    void markAll(bool marked);
    void onFilter();
    void onExchange();

    // Whether the tiles that are yet to be made begin marked.
    bool _allMarked = false;
    ListView& list = addItemCells(placeList(itemGrid()));
};
