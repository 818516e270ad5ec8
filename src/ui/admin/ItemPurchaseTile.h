// A row of a player's purchases: the item with its tooltip, its cost and the date. A press sends Event::SELECT.
#pragma once

#include "model/admin/AccountHistory.h"
#include "ui/game/GameItemSprite.h"

class ItemPurchaseTile : public GameItemSprite {
public:
    explicit ItemPurchaseTile(const CharacterPurchaseData& purchase);

private:
    void showCost(const CharacterPurchaseData& purchase);
};
