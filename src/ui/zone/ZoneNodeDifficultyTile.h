// One difficulty of a node: its cost, its star and its bonuses. Its button sends Event::SELECT.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/game/GameMovieclip.h"

class ZoneNodeDifficultyTile : public GameMovieclip {
public:
    // All but the `last` one have an arrow towards the next.
    ZoneNodeDifficultyTile(const ZoneNodeDifficultyRef& entry, bool last);
};
