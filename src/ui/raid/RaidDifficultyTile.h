// One difficulty of a raid: its cost, how strong its enemies are, and its bonuses.
#pragma once

#include "ui/zone/DifficultyTile.h"

class RaidDifficultyRef;

class RaidDifficultyTile : public DifficultyTile {
public:
    explicit RaidDifficultyTile(const RaidDifficultyRef& entry);
};
