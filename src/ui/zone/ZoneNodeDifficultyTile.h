// One difficulty of a node: its cost, its star and its bonuses.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/zone/DifficultyTile.h"

class ZoneNodeDifficultyTile : public DifficultyTile {
public:
    // All but the `last` one have an arrow towards the next.
    ZoneNodeDifficultyTile(const ZoneNodeDifficultyRef& entry, bool last);
};
