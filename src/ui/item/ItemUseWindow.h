// Lets the player choose how many boxes of a stack to open.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSpriteWindow.h"

class ItemUseWindow : public GameSpriteWindow {
public:
    explicit ItemUseWindow(const ItemData& stack);

private:
    void setQty(int qty);

    const ItemData _stack;
    int _qty = 1;
};
