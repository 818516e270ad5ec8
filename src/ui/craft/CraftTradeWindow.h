// Lists some trades: those that take a certain item, or those that give mounts.
#pragma once

#include "model/craft/CraftTradeRef.h"
#include "ui/game/GameSpriteWindow.h"

class CraftTradeWindow : public GameSpriteWindow {
public:
    explicit CraftTradeWindow(const std::vector<Ref<CraftTradeRef>>& trades);
};
