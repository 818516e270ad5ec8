// Lists what an item can be reforged into.
#pragma once

#include "model/item/ItemRef.h"
#include "ui/game/GameSpriteWindow.h"

class ItemReforgeWindow : public GameSpriteWindow {
public:
    explicit ItemReforgeWindow(const Ref<ItemRef>& item);
};
