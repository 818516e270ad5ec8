// Power, stamina and agility of a familiar, a mount or an enchant, and its bonuses below them.
#pragma once

#include "model/character/CharacterStats.h"
#include "model/game/GameModifier.h"
#include "ui/game/GameSprite.h"

class StatsTile : public GameSprite {
public:
    enum Bonuses {
        // Every bonus that has a type. More than three scroll.
        ALL,
        // Only the first two; a single one stands between their places.
        FIRST_TWO
    };

    StatsTile(const CharacterStats& stats, GameModifiers modifiers, Bonuses bonuses);
};
