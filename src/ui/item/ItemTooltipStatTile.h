// One stat of an item in its tooltip, with the difference to what the player uses.
#pragma once

#include "model/character/CharacterStats.h"
#include "ui/game/GameSprite.h"

class ItemTooltipStatTile : public GameSprite {
public:
    ItemTooltipStatTile(Stat stat, int value, int change = 0);
};
