// The beaten familiars that wait for the player's decision, from the offer to what came of it. The battle is locked
// while one waits.
#pragma once

#include "ui/battle/BattleEntity.h"

class Battle;

class BattleCaptures : public Object {
public:
    explicit BattleCaptures(Battle& battle) : _battle(battle) {}

    bool pending() const { return !_offered.empty(); }
    // Asks the player about the first one, or declines it if the settings say so.
    void offerNext();
    void forget(const BattleEntity& entity) { std::erase(_offered, &entity); }

    void doActionCaptureSet(const Message& record);
    void doActionCaptureComplete(const Message& record);

private:
    void decline(const BattleEntity& entity);

    Battle& _battle;
    BattleEntities _offered;
};
