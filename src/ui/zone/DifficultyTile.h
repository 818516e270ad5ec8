// The base of the cards that each offer one difficulty with its bonuses. The button sends Event::SELECT.
#pragma once

#include "model/game/GameModifier.h"
#include "ui/game/GameMovieclip.h"

class ZoneDifficultyRef;

class DifficultyTile : public GameMovieclip {
protected:
    // The layout includes zone/DifficultyTile.
    DifficultyTile(const std::string& layout, const ZoneDifficultyRef& difficulty, const GameModifiers& modifiers);
};
