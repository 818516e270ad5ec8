// What the player can decide in a battle, from the press to the request: abilities and their targets, potions, and the
// formation.
#pragma once

#include "ui/battle/BattleEntity.h"

class Battle;

// Whom `actor` may choose for an ability, in the order of `entities`.
BattleEntities getTargets(const BattleEntities& entities, const BattleEntity& actor, AbilityTarget::Type type,
                          bool dead, bool alive);
// Sends the current combatant's ability, after asking for its target if there is a choice.
void chooseAbility(Battle& battle, const Ref<AbilityRef>& ability);

// Whether potions may be used in this battle.
bool getConsumablesAllowed(const Battle& battle);
// Asks who is to drink, and what.
void doConsumablesSelect(Battle& battle);

void doFormationSelect(Battle& battle);
