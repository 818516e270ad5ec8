// The types of bonuses, such as GameModifier::TYPE_CRIT_CHANCE.
#pragma once

#include "model/game/GameModifier.h"

enum GameModifier::Type : int {
#define MODIFIER(NAME, WORD, FORM) TYPE_##NAME,
#include "model/game/GameModifiers.inc"
#undef MODIFIER
    TYPE_COUNT
};
