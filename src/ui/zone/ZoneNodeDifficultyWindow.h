// A completed node with several difficulties, side by side.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/game/GameSpriteWindow.h"

class ZoneNodeDifficultyWindow : public GameSpriteWindow {
public:
    explicit ZoneNodeDifficultyWindow(const ZoneNodeRef& node);

private:
    void update() override;
};
