// Lets the player choose how many of a stack to exchange.
#pragma once

#include "ui/item/ItemQuantityWindow.h"

class ItemExchangeWindow : public ItemQuantityWindow {
public:
    explicit ItemExchangeWindow(const ItemData& stack);

private:
    void onExchange();
};
