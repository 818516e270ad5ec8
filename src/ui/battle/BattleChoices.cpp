#include "ui/battle/BattleChoices.h"

#include "dalcs/BattleDALC.h"
#include "hub/DungeonScenes.h"
#include "model/fernwick/AnalyticsNames.h"
#include "model/language/LanguageLink.h"
#include "runtime/time/Timer.h"
#include "server/ErrorCode.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleEntitySelectWindow.h"
#include "ui/consumable/PotionChoice.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"

namespace {

struct TargetRule {
    enum Sides { OWN = 1, OTHER = 2 };
    enum Pick { EVERY, FIRST, LAST, ACTOR, NOT_ACTOR, NOT_FRONT };

    AbilityTarget::Type type;
    int sides;
    Pick pick;
};

// The types without a rule have no candidates.
constexpr TargetRule TARGET_RULES[] = {
    {AbilityTarget::TYPE_ALL, TargetRule::OWN | TargetRule::OTHER, TargetRule::EVERY},
    {AbilityTarget::TYPE_SELF, TargetRule::OWN, TargetRule::ACTOR},
    {AbilityTarget::TYPE_SELF_FRONT, TargetRule::OWN, TargetRule::FIRST},
    {AbilityTarget::TYPE_SELF_BACK, TargetRule::OWN, TargetRule::LAST},
    {AbilityTarget::TYPE_SELF_TEAM, TargetRule::OWN, TargetRule::EVERY},
    {AbilityTarget::TYPE_SELF_TEAM_OTHERS, TargetRule::OWN, TargetRule::NOT_ACTOR},
    {AbilityTarget::TYPE_ENEMY_FRONT, TargetRule::OTHER, TargetRule::FIRST},
    {AbilityTarget::TYPE_ENEMY_BACK, TargetRule::OTHER, TargetRule::LAST},
    {AbilityTarget::TYPE_ENEMY_TEAM, TargetRule::OTHER, TargetRule::EVERY},
    {AbilityTarget::TYPE_ENEMY_TEAM_OTHERS, TargetRule::OTHER, TargetRule::NOT_FRONT},
};

Patient patientOf(const BattleEntity& entity) {
    return {entity.healthCurrent(), entity.healthTotal, entity.shieldCurrent(), entity.shieldTotal, entity.consumables};
}

}  // namespace

BattleEntities getTargets(const BattleEntities& entities, const BattleEntity& actor, AbilityTarget::Type type,
                          bool dead, bool alive) {
    const auto rule = std::ranges::find(TARGET_RULES, type, &TargetRule::type);
    if (rule == std::end(TARGET_RULES))
        return {};
    BattleEntities targets;
    std::ranges::copy_if(entities, std::back_inserter(targets), [&](const Ref<BattleEntity>& entity) {
        return rule->sides & (entity->attacker == actor.attacker ? TargetRule::OWN : TargetRule::OTHER);
    });
    // The front is left out whether it lives or not.
    if (rule->pick == TargetRule::NOT_FRONT && !targets.empty())
        targets.erase(targets.begin());
    std::erase_if(targets, [&](const Ref<BattleEntity>& entity) {
        return entity->isDead() != dead || entity->isDead() == alive ||
               rule->pick == (entity == &actor ? TargetRule::NOT_ACTOR : TargetRule::ACTOR);
    });
    if (!targets.empty() && (rule->pick == TargetRule::FIRST || rule->pick == TargetRule::LAST))
        return {rule->pick == TargetRule::FIRST ? targets.front() : targets.back()};
    return targets;
}

void chooseAbility(Battle& battle, const Ref<AbilityRef>& ability) {
    if (!battle.awaitsPlayer() || DialogManager::blocksGame())
        return;
    if (ability->select == AbilityTarget::TYPE_NONE) {
        BattleDALC::doAbility(ability->id);
        return;
    }
    const BattleEntities targets = getTargets(battle.field->entities(), *battle.currentEntity(), ability->select,
                                              ability->selectDead, ability->selectAlive);
    const auto send = [&battle, ability](const BattleEntity& target) {
        if (battle.awaitsPlayer())
            BattleDALC::doAbility(ability->id, target.index);
    };
    if (targets.empty())
        return showError(lang::BATTLE_NO_TARGETS());
    if (targets.size() == 1)
        return send(*targets.front());
    BattleEntitySelectWindow* picker = DialogManager::showDialog(
        make<BattleEntitySelectWindow>(*battle.field, targets, lang::BATTLE_SELECT_ABILITY_TARGET(), send));
    // This press may still have to end the spotlight on the ability.
    Timers::after(0, picker, [picker] { picker->checkTutorial(); });
}

bool getConsumablesAllowed(const Battle& battle) {
    return battle.type == Battle::TYPE_GAUNTLET_EVENT || currentDungeon();
}

void doConsumablesSelect(Battle& battle) {
    if (!getConsumablesAllowed(battle))
        return showErrorCode(ErrorCode::BATTLE_CONSUMABLE_DISABLED);
    BattleEntities needy = battle.field->getControlledEntities();
    std::erase_if(needy, [](const Ref<BattleEntity>& each) { return !canTakePotion(patientOf(*each)); });
    if (needy.empty())
        return showErrorCode(ErrorCode::NO_CONSUMABLE_TARGETS);
    const auto offer = [&battle](const BattleEntity& entity) {
        choosePotion(patientOf(entity), ECONOMY_CONTEXT_BATTLE, battle, [&battle, index = entity.index](int potion) {
            if (battle.awaitsPlayer())
                BattleDALC::doConsumable(index, potion);
        });
    };
    DialogManager::showDialog(
        make<BattleEntitySelectWindow>(*battle.field, needy, lang::BATTLE_ENTITY_SELECT_POTION(), offer));
}

void doFormationSelect(Battle& battle) {
    if (!battle.allowSwitch)
        return showError(lang::ERROR_CANNOT_SWITCH());
    DialogManager::showDialog(make<BattleEntitySelectWindow>(*battle.field, battle.field->getControlledEntities(),
                                                             lang::UI_BATTLE_FORMATION_DESC(), nullptr));
}
