// Plays the actions that change who stands on the field and with which values: deaths, potions, a new order, combatants
// leaving and joining, and the pools.
#pragma once

#include "runtime/base/Object.h"

class Battle;
class BattleField;
class Message;

class BattleRoster : public Object {
public:
    explicit BattleRoster(Battle& battle);

    void doActionDeathChange(const Message& record);
    void doActionItemUsed(const Message& record);
    void doActionOrder(const Message& record);
    void doActionEntityValues(const Message& record);
    void doActionEntitiesRemove(const Message& record);
    void doActionEntitiesAdd(const Message& record);
    void doActionTeamDataChange(const Message& record);
    void doActionAbilityData(const Message& record);

private:
    Battle& _battle;
    BattleField& _field;
};
