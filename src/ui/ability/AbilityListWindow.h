// Lists abilities with what they do for a character of some power, the cheapest first.
#pragma once

#include "model/ability/AbilityRef.h"
#include "ui/game/GameSpriteWindow.h"

class AbilityListWindow : public GameSpriteWindow {
public:
    // `bonus` is the sum of the character's power multipliers.
    AbilityListWindow(const Abilities& abilities, int power, double bonus);
};
