// The stats that an item gives, and how it compares with what the player uses.
#pragma once

#include <optional>

#include "model/character/CharacterStats.h"
#include "ui/game/GameItemSprite.h"

// The tier that a tooltip names. For a mount it is its owner's.
int getItemTier(const ItemTooltipSubject& subject);

struct ItemComparison {
    // Empty for an item without stats, and for one whose stats are still to be drawn.
    std::optional<CharacterStats> stats;
    // What the player would gain by using the item in place of the present one; zero where nothing compares.
    CharacterStats gain;
    // Whether the player wears or rides this very item.
    bool inUse;
};
ItemComparison compareItem(const ItemTooltipSubject& subject);

// The piece that the player wears in the slot of `item`; null for an empty slot and for what is no equipment.
Ref<EquipmentRef> getWornPiece(const ItemRef& item);
