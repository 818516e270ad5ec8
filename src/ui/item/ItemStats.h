// The stats that an item gives, and those that it is measured against.
#pragma once

#include <optional>

#include "model/character/CharacterStats.h"
#include "ui/game/GameItemSprite.h"

// The tier that a tooltip names. For a mount it is its owner's.
int getItemTier(const ItemTooltipSubject& subject);
// Empty for an item without stats, and for one whose stats are still to be drawn.
std::optional<CharacterStats> getItemStats(const ItemTooltipSubject& subject);
// Those of what the player uses in the item's place; empty where there is nothing to compare.
std::optional<CharacterStats> getComparedStats(const ItemTooltipSubject& subject);
// Whether the player wears or rides this very item.
bool isItemInUse(const ItemTooltipSubject& subject);
// The piece that the player wears in the slot of `item`; null for an empty slot and for what is no equipment.
Ref<EquipmentRef> getWornPiece(const ItemRef& item);
