// The base of windows in which the player chooses how many of a stack to take. Their layouts include QuantityFrame.
#pragma once

#include "model/item/ItemData.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemIcon.h"

class ItemQuantityWindow : public GameSpriteWindow {
protected:
    ItemQuantityWindow(const std::string& layout, const ItemData& stack, int qty);

    ItemData chosen() const { return {_stack.itemRef, _qty}; }

    ItemIcon& thumbnail;

private:
    void setQty(int qty);

    const ItemData _stack;
    int _qty = 1;
};
