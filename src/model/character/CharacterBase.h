// The base values of every character.
#pragma once

#include "model/game/GameModifier.h"

// Reads one XML node for both the three stats, with 1 passed as the fallback of each, and the
// modifiers.
struct CharacterBase {
    explicit CharacterBase(const XMLReader& base)
        : power(base["power"].integer(1)),
          stamina(base["stamina"].integer(1)),
          agility(base["agility"].integer(1)),
          modifiers(GameModifier::parseXML(base)) {}

    int power, stamina, agility;
    GameModifiers modifiers;
};
