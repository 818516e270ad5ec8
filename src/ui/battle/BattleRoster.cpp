#include "ui/battle/BattleRoster.h"

#include "dalcs/BaseDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "runtime/display/Shape.h"
#include "runtime/time/PropertyTween.h"
#include "server/BattleConstants.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleControls.h"
#include "ui/battle/BattleText.h"
#include "ui/tutorial/Tutorial.h"

namespace {

const std::vector<int>& indicesOfRecord(const Message& record) {
    return record.get(wire::BATTLE_ENTITIES.as<std::vector<int>>());
}

}  // namespace

BattleRoster::BattleRoster(Battle& battle) : _battle(battle), _field(*battle.field) {}

// Players and familiars leave a grave; enemies fade.
void BattleRoster::doActionDeathChange(const Message& record) {
    BattleEntity* entity = _field.entityOf(record);
    if (!entity)
        return;
    const bool died = record.get(wire::BATTLE_ENTITY_DEATH);
    const bool fades = entity->type != BattleEntity::TYPE_PLAYER && entity->type != BattleEntity::TYPE_FAMILIAR;
    if (!fades)
        entity->updateAsset();
    PropertyTween::to(entity, 0.15 / _field.getSpeed(), {.alpha = fades && died ? 0 : 1},
                      {.ease = ease::linear, .owner = this, .complete = _battle.queue->hold()});
    if (died && entity->controlled() && !_battle.replay && _battle.settings.autoPilotDeathDisable && me().autoPilot())
        me().setAutoPilot(false);
}

void BattleRoster::doActionItemUsed(const Message& record) {
    BattleEntity* entity = _field.entityOf(record);
    if (!entity)
        return;
    entity->consumables = record.get(wire::BATTLE_ENTITY_CONSUMABLES);
    if (entity->controlled() && !_battle.replay)
        validateTutorialState(Tutorial::BATTLE_CONSUMABLES);
}

void BattleRoster::doActionOrder(const Message& record) {
    double longest = 0;
    for (const Ref<BattleEntity>& entity : _field.reorder(indicesOfRecord(record)))
        longest = std::max(longest, entity->walkTo(entity->home));
    if (longest > 0)
        DelayFunction::delay(longest, this, _battle.queue->hold());
}

void BattleRoster::doActionEntityValues(const Message& record) {
    BattleEntity* entity = _field.entityOf(record);
    if (!entity)
        return;
    const int gained = record.get(wire::BATTLE_ENTITY_DAMAGE_GAINED);
    if (gained < entity->damageGained && _battle.settings.text) {
        const Point center = entity->getCenter();
        const BattleText::Options options{.at = {center.x, center.y - Battle::TEXT_OFFSET},
                                          .scale = Battle::TEXT_SCALE};
        _field.showTexts({make<BattleText>(lang::BATTLE_ENRAGE(), BattleText::COLOR_ORANGE, options)});
        AudioManager::playSoundLink(SoundRef::CRITICAL);
    }
    entity->setShieldCurrent(record.get(wire::BATTLE_ENTITY_SHIELD_CURRENT));
    entity->setHealthCurrent(record.get(wire::BATTLE_ENTITY_HEALTH_CURRENT));
    entity->damageGained = gained;
    entity->setMeter(record.get(wire::BATTLE_ENTITY_METER));
    entity->setTimeElapsed(int(record.get(wire::BATTLE_ENTITY_TIME_ELAPSED)));
}

void BattleRoster::doActionEntitiesRemove(const Message& record) {
    for (const int index : indicesOfRecord(record))
        if (const Ref<BattleEntity> entity = _field.getEntity(index))
            _battle.removeEntity(*entity);
}

void BattleRoster::doActionEntitiesAdd(const Message& record) {
    if (const BattleEntities added = _field.addEntities(record.get(wire::BATTLE_ENTITIES)); !added.empty())
        _field.walkIn(added, _battle.queue->hold());
}

// In an invasion a growing enemy pool is the next wave, which the player's side walks on to.
void BattleRoster::doActionTeamDataChange(const Message& record) {
    const std::optional<BattleTeamData> pool = BattleTeamData::fromMessage(record);
    if (!pool || pool->attacker == _field.attackerFocus)
        return;
    const std::optional<BattleTeamData> before = std::exchange(_battle.enemyPool, pool);
    _battle.controls->updateCountBar();
    if (_battle.type == Battle::TYPE_INVASION_EVENT && before && pool->poolCurrent > before->poolCurrent)
        _field.scroll(_battle.queue->hold());
}

void BattleRoster::doActionAbilityData(const Message& record) {
    if (BattleEntity* entity = _field.entityOf(record))
        entity->setAbilityData(record);
}
