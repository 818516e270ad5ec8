// A completed node with a single difficulty: its bonuses, and what another run costs.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/game/GameSpriteWindow.h"

class ZoneNodeSingleWindow : public GameSpriteWindow {
public:
    explicit ZoneNodeSingleWindow(const Ref<ZoneNodeDifficultyRef>& entry);
};
