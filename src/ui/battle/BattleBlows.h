// Plays the abilities, from the walk to the target to the return at the end of the turn: projectiles, hits and cures.
#pragma once

#include "model/ability/AbilityPositionRef.h"
#include "ui/battle/BattleEntity.h"

class Battle;
class ParticleRef;

class BattleBlows : public Object {
public:
    explicit BattleBlows(Battle& battle);

    // " (+25%)" for 0.25; empty for what rounds to 0.
    static std::string getChangePercText(double fraction);

    void doActionHealthChange(const Message& record);
    void doActionBegin(const Message& record);
    void doActionAbility(const Message& record);
    void doActionTurnEnd(const Message& record);

private:
    void showTexts(BattleEntity& entity, const Message& record, bool changed);
    void showImpact(BattleEntity& entity, const Message& record, const AbilityActionRef* action);
    void showEffect(const ParticleRef& effect, const BattleEntity& entity);
    void useAbility(BattleEntity& user, const Message& record, const std::function<void()>& done);
    bool perform(BattleEntity& user, const AbilityRef& ability, const std::function<void()>& done);
    void endTurn(BattleEntity& entity, const Message& record, const std::function<void()>& done);
    void move(BattleEntity& entity, Point target, const AbilityPositionRef::Move& way,
              const std::function<void()>& arrived);
    Point getPosition(const BattleEntity& user, const AbilityPositionRef& position) const;
    BattleEntity* getNextEffectedEntity() const;

    Battle& _battle;
    BattleField& _field;
};
