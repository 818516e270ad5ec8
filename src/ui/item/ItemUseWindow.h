// Lets the player choose how many boxes of a stack to open.
#pragma once

#include "ui/item/ItemQuantityWindow.h"

class ItemUseWindow : public ItemQuantityWindow {
public:
    explicit ItemUseWindow(const ItemData& stack);
};
