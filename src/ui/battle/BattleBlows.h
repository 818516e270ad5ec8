// Plays the actions that make up the body of a fight: time passing, abilities, projectiles, hits and turns.
#pragma once

#include "model/ability/AbilityPositionRef.h"
#include "model/battle/BattleQueue.h"
#include "ui/battle/BattleEntity.h"

class Battle;
class ParticleRef;

class BattleBlows : public Object {
public:
    explicit BattleBlows(Battle& battle);

    // " (+25%)" for 0.25; empty for what rounds to 0.
    static std::string getChangePercText(double fraction);

    void doActionDelay(const Message& record);
    void doActionHealthChange(const Message& record);
    void doActionMeterChange(const Message& record);
    void doActionMeterGain(const Message& record);
    void doActionBegin(const Message& record);
    void doActionAbility(const Message& record);
    void doActionTurnStart(const Message& record);
    void doActionTurnEnd(const Message& record);

private:
    using Done = BattleQueue::Done;

    void onClockFrame();
    void showTexts(BattleEntity& entity, const Message& record, bool changed);
    void showImpact(BattleEntity& entity, const Message& record, const AbilityActionRef* action);
    void showEffect(const ParticleRef& effect, const BattleEntity& entity);
    void useAbility(BattleEntity& user, const Message& record, const Done& done);
    bool perform(BattleEntity& user, const AbilityRef& ability, const Done& done);
    void endTurn(BattleEntity& entity, const Message& record, const Done& done);
    void move(BattleEntity& entity, Point target, const AbilityPositionRef::Move& way, const Done& arrived);
    Point getPosition(const BattleEntity& user, const AbilityPositionRef& position) const;
    BattleEntity* getNextEffectedEntity() const;

    Battle& _battle;
    BattleField& _field;
    // The battle clock: whole milliseconds that are left of a delay, and the run clock at its last frame.
    int _remaining = 0;
    std::int64_t _lastFrame = 0;
    Done _delayDone;
};
