/*
 * Plays back the records of a blow: the walk to the target, the animation, projectiles and
 * particles, the changed health with its labels and sounds, and the walk home. A method that needs
 * time takes a callback from the queue's hold() and passes it on to a delay, a projectile or a
 * figure, which calls it at the end. The combatant's `currentAbility` ties the records together:
 * useAbility() sets it, doActionBegin() throws with its animation, and endTurn() clears it. The
 * settings can leave out texts, effects and animations, but the combatant's values are set all the
 * same.
 */
#include "ui/battle/BattleBlows.h"

#include "dalcs/BaseDALC.h"
#include "model/ability/AbilityActionRef.h"
#include "model/ability/AbilityBook.h"
#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "model/battle/BattleProjectileRef.h"
#include "model/battle/ParticleRef.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Numbers.h"
#include "runtime/display/Shape.h"
#include "server/BattleAction.h"
#include "server/BattleConstants.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleAbilityRow.h"
#include "ui/battle/BattleControls.h"
#include "ui/battle/BattleProjectile.h"
#include "ui/battle/BattleText.h"
#include "ui/display/DisplayPlace.h"

namespace {

// One label that a health record can raise by its flag. Whether `sound` is null also decides the
// colour, and whether showTexts() appends the percentage.
struct HitLabel {
    MessageKey<bool> flag;
    TextKey text;
    // Null for the labels that tell a percentage; those are smaller.
    const char* sound;
    // Whether it shows only when health or shield have changed.
    bool needsChange = false;
};

// From the bottom of the stack to its top.
constexpr HitLabel HIT_LABELS[] = {
    {wire::BATTLE_CRIT, lang::BATTLE_CRITICAL, SoundRef::CRITICAL, true},
    {wire::BATTLE_DOUBLE_HIT, lang::BATTLE_EMPOWERED, SoundRef::CRITICAL, true},
    {wire::BATTLE_BLOCK, lang::BATTLE_BLOCK, SoundRef::BLOCK},
    {wire::BATTLE_EVADE, lang::BATTLE_EVADE, SoundRef::EVADE},
    {wire::BATTLE_DEFLECT, lang::BATTLE_DEFLECT, SoundRef::BLOCK},
    {wire::BATTLE_BONUS, lang::BATTLE_BONUS, nullptr},
    {wire::BATTLE_REDUCE, lang::BATTLE_REDUCED, nullptr},
    {wire::BATTLE_REDIRECT, lang::BATTLE_REDIRECT, SoundRef::BLOCK},
    {wire::BATTLE_ABSORB, lang::BATTLE_ABSORB, SoundRef::BLOCK},
};

// Added as doubles, so two large integers cannot overflow. Health -30 with shield +30 gives 0 and
// counts as unchanged.
double totalChangeOf(const Message& record) {
    return double(record.get(wire::BATTLE_ENTITY_HEALTH_CHANGE)) + record.get(wire::BATTLE_ENTITY_SHIELD_CHANGE);
}

// A positive value is damage and a negative one a cure. A shield gain decides the colour first,
// then a cure; after that a strong hit is orange and a blocked one purple, while a hit that is
// both or neither stays red.
Ref<BattleText> makeHitNumber(const Message& record, Point at, double delay) {
    const double value = record.get(wire::BATTLE_ENTITY_VALUE);
    const bool strong = record.get(wire::BATTLE_CRIT) || record.get(wire::BATTLE_DOUBLE_HIT);
    const bool blocked = record.get(wire::BATTLE_BLOCK);
    const bool large = value >= 0 && strong && !blocked;
    Color color = BattleText::COLOR_RED;
    if (record.get(wire::BATTLE_ENTITY_SHIELD_CHANGE) > 0)
        color = BattleText::COLOR_PINK;
    else if (value < 0)
        color = BattleText::COLOR_GREEN;
    else if (strong != blocked)
        color = strong ? BattleText::COLOR_ORANGE : BattleText::COLOR_PURPLE;
    // 120 becomes "-120" and -50 becomes "+50". Subtracting from 0 keeps a value of 0 from turning
    // into a negative zero.
    return make<BattleText>((value < 0 ? "+" : "") + Util::numberFormat(0 - value), color,
                            BattleText::Options{.at = at, .spread = 10, .scale = large ? 1.25 : 1, .delay = delay});
}

// A record without an action id looks up -1. The callers go on without the action when this is
// null.
const AbilityActionRef* abilityActionOf(const Message& record) {
    return AbilityBook::lookupAction(record.get(wire::BATTLE_ACTION_ID, -1));
}

}  // namespace

BattleBlows::BattleBlows(Battle& battle) : _battle(battle), _field(*battle.field) {}

std::string BattleBlows::getChangePercText(double fraction) {
    const double percent = roundHalfUp(fraction * 100);
    // 0.004 rounds to 0 and gives no text, and neither does an infinite or undefined fraction. For
    // -0.3 the text is " (-30%)", with the minus sign coming from the number itself.
    if (percent == 0 || !std::isfinite(percent))
        return {};
    return (percent > 0 ? " (+" : " (") + Util::numberFormat(percent) + "%)";
}

void BattleBlows::doActionHealthChange(const Message& record) {
    BattleEntity* entity = _field.entityOf(record);
    if (!entity)
        return;
    const AbilityActionRef* action = abilityActionOf(record);
    const bool changed = totalChangeOf(record) != 0;
    // The record carries the new totals beside the changes. Setting the totals keeps the combatant
    // equal to the record whatever was shown before.
    entity->setShieldCurrent(record.get(wire::BATTLE_ENTITY_SHIELD_CURRENT));
    entity->setHealthCurrent(record.get(wire::BATTLE_ENTITY_HEALTH_CURRENT));
    showTexts(*entity, record, changed);
    // A deflected blow plays the hit animation even though nothing was lost.
    if (_battle.settings.animations && (record.get(wire::BATTLE_DEFLECT) || totalChangeOf(record) < 0))
        entity->playAnimation(ClipAsset::ANIMATION_HIT, false);
    if (changed)
        showImpact(*entity, record, action);
    // Only health counts here, so a critical hit that the shield takes whole does not shake the
    // figure.
    if (record.get(wire::BATTLE_CRIT) && record.get(wire::BATTLE_ENTITY_HEALTH_CHANGE) != 0)
        entity->shake();
    // A duration of 1 at speed 2 holds the queue for 0.5. A record without a known action still
    // gets the default pause, so its texts do not run into the next ones.
    const double pause = action ? action->duration : AbilityActionRef::DEFAULT_DURATION;
    DelayFunction::delay(pause / _field.getSpeed(), this, _battle.queue->hold());
}

// The labels are heard even when texts are switched off.
void BattleBlows::showTexts(BattleEntity& entity, const Message& record, bool changed) {
    constexpr double LABEL_STAGGER = 0.1;
    const Point center = entity.getCenter();
    std::vector<Ref<BattleText>> texts;
    for (const HitLabel& label : HIT_LABELS) {
        if (!record.get(label.flag) || (label.needsChange && !changed))
            continue;
        if (label.sound)
            AudioManager::playSoundLink(label.sound);
        if (!_battle.settings.text)
            continue;
        // Counts the labels made so far, not the rows of the table, so skipped rows leave no gap.
        // A critical hit that is blocked puts its labels 30 and 60 above the centre with delays 0
        // and 0.1, and the number follows at the centre after 0.2.
        const double below = double(texts.size());
        texts.push_back(make<BattleText>(
            label.text() + (label.sound ? "" : getChangePercText(record.get(wire::BATTLE_CHANGE_PERC))),
            label.sound ? BattleText::COLOR_YELLOW : BattleText::COLOR_CYAN,
            BattleText::Options{.at = {center.x, center.y - Battle::TEXT_OFFSET * (below + 1)},
                                .scale = label.sound ? Battle::TEXT_SCALE : Battle::TEXT_SCALE_SMALL,
                                .delay = LABEL_STAGGER * below}));
    }
    const double labels = double(texts.size());
    if (changed && _battle.settings.text)
        texts.push_back(makeHitNumber(record, center, LABEL_STAGGER * labels));
    _field.showTexts(texts);
}

void BattleBlows::showImpact(BattleEntity& entity, const Message& record, const AbilityActionRef* action) {
    if (_battle.settings.effects) {
        // A negative value is a cure, which does not get the action's end effect.
        if (action && action->effectEnd && record.get(wire::BATTLE_ENTITY_VALUE) >= 0)
            showEffect(*action->effectEnd, entity);
        entity.flash();
    }
    // Any net loss sounds like damage. Otherwise a gain in health plays HEAL, and a gain in shield
    // alone plays SHEEN.
    if (totalChangeOf(record) < 0)
        AudioManager::playSoundPoolLink(SoundPoolRef::DAMAGE);
    else
        AudioManager::playSoundLink(record.get(wire::BATTLE_ENTITY_HEALTH_CHANGE) > 0 ? SoundRef::HEAL
                                                                                      : SoundRef::SHEEN);
}

void BattleBlows::showEffect(const ParticleRef& effect, const BattleEntity& entity) {
    effect.createEffects(_field.getSpeed(), entity.getCenter(), entity.focused, _field.effects(),
                         BattleField::ASSET_SCALE);
}

void BattleBlows::doActionBegin(const Message& record) {
    BattleEntity* source = _field.entityOf(record);
    const BattleEntity* origin = _field.getEntity(record.get(wire::BATTLE_ENTITY_ORIGIN_INDEX));
    const BattleEntity* target = _field.getEntity(record.get(wire::BATTLE_ENTITY_TARGET_INDEX));
    const AbilityActionRef* action = abilityActionOf(record);
    // Returning here, or below when there is no projectile to show, takes no hold, so the queue
    // does not wait for this record.
    if (!source || !origin || !target || !action)
        return;
    if (action->effectStart && _battle.settings.effects)
        showEffect(*action->effectStart, *source);
    const Ref<BattleProjectileRef>& ref = action->projectileRef;
    if (!ref || !_battle.settings.animations)
        return;
    const Point from = ref->center ? source->getProjectilePoint(*action) : source->spot();
    const auto projectile = make<BattleProjectile>(
        ref, _field.getSpeed(), Point{from.x + source->forward(ref->offset.x), from.y + ref->offset.y},
        Util::spreadPoint(target->getCenter(), ref->spread, ref->spread), *origin, *source);
    // From here on the queue waits for the projectile's COMPLETE, so each path below has to launch
    // it.
    projectile->on(Event::COMPLETE, this, _battle.queue->hold());
    // The copied reference keeps the projectile alive until the figure's animation lets it go.
    const auto release = [this, projectile] { projectile->launch(_field.effects()); };
    // The launch waits for the throwing animation only if the action wants one and the figure can
    // play it. Otherwise it happens at once, because nothing else would call `release`.
    if (!action->animate || !source->currentAbility || !source->perform(source->currentAbility->animation, release))
        release();
}

void BattleBlows::doActionAbility(const Message& record) {
    // The hold is taken now, not when the combatant becomes idle, so later records wait as well.
    // The lambda copies the reference and the record, since both are needed after this method has
    // returned.
    if (const Ref<BattleEntity> user = _field.entityOf(record))
        _field.whenIdle(*user, [=, this, done = _battle.queue->hold()] { useAbility(*user, record, done); });
}

// Each path through here must lead to `done`, directly or through the animation, or the queue
// stays held.
void BattleBlows::useAbility(BattleEntity& user, const Message& record, const std::function<void()>& done) {
    user.setMeter(record.get(wire::BATTLE_ENTITY_METER));
    const Ref<AbilityRef> ability = AbilityBook::lookup(record.get(wire::BATTLE_ABILITY_ID, -1));
    // A proc leaves `currentAbility` as it was, so endTurn() still walks home in the manner of the
    // ability that began the turn.
    if (ability && !record.get(wire::BATTLE_ABILITY_PROC))
        user.currentAbility = ability;
    if (!ability || !_battle.settings.animations)
        return done();
    const auto performThere = [=, this, &user] {
        if (!perform(user, *ability, done))
            done();
    };
    const Point spot = ability->position ? getPosition(user, *ability->position) : user.spot();
    if (spot == user.spot())
        return performThere();
    // `position` cannot be null here: without one the spot is the user's own, and the method has
    // returned above.
    const AbilityPositionRef::Move& way = ability->position->start;
    if (!way.animation.empty()) {
        user.playAnimation(way.animation);
        // With a walking animation the figure arrives first and performs afterwards.
        move(user, spot, way, performThere);
    } else if (perform(user, *ability, done)) {
        // Without one it performs while it moves. `done` belongs to the performance alone, so the
        // move gets no callback; passing it there too would call it twice.
        move(user, spot, way, {});
    } else {
        done();
    }
}

// Returns false, without calling `done`, if the figure cannot play the animation.
bool BattleBlows::perform(BattleEntity& user, const AbilityRef& ability, const std::function<void()>& done) {
    if (!user.perform(ability.animation, done))
        return false;
    if (ability.sound)
        AudioManager::playSound(ability.sound);
    return true;
}

void BattleBlows::move(BattleEntity& entity, Point target, const AbilityPositionRef::Move& way,
                       const std::function<void()>& arrived) {
    // `speed` has two meanings. With `speedScale` it is a pace from which the distance gives the
    // duration; without it, it is the duration itself, so 0.4 at field speed 2 takes 0.2.
    const double seconds =
        way.speedScale ? _field.getMovementDuration(entity.spot(), target, way.speed) : way.speed / _field.getSpeed();
    entity.moveTo(target, seconds, way.delay / _field.getSpeed(), arrived);
}

Point BattleBlows::getPosition(const BattleEntity& user, const AbilityPositionRef& position) const {
    const BattleEntity* target = getNextEffectedEntity();
    // If no health change is waiting in the queue, the target positions fall back to the user's
    // own spot.
    Point anchor = target ? target->spot() : user.spot();
    switch (position.type) {
        case AbilityPositionRef::POSITION_NONE:
            anchor = user.spot();
            break;
        case AbilityPositionRef::POSITION_CENTER:
            // The middle between the sides, at the height of the user's own side.
            anchor = {0, BattleField::getSideCenter(user.focused).y};
            break;
        case AbilityPositionRef::POSITION_TARGET:
            break;
        case AbilityPositionRef::POSITION_TARGET_FRONT:
            // Moves the anchor by half the hitbox, cut to a whole number (75 gives 37) and turned
            // by the target's forward(), plus twice the hitbox's x.
            if (target)
                anchor.x +=
                    std::trunc(target->forward(std::trunc(target->hitbox.width() / 2)) + 2 * target->hitbox.x());
            break;
        case AbilityPositionRef::POSITION_ENEMY_TEAM_CENTER:
            anchor = BattleField::getSideCenter(!user.focused);
            break;
        case AbilityPositionRef::POSITION_SELF_TEAM_CENTER:
            anchor = BattleField::getSideCenter(user.focused);
            break;
        default:
            // An unknown type ignores the offset as well, so that useAbility() sees an unchanged
            // spot and performs in place.
            return user.spot();
    }
    return {anchor.x + user.forward(position.offset.x), anchor.y + position.offset.y};
}

// The target of an ability is the one whose health changes next.
BattleEntity* BattleBlows::getNextEffectedEntity() const {
    // Only looks ahead; the records stay in the queue. The first health change decides, even if
    // its combatant is not on the field and the result is null.
    for (const Message& record : _battle.queue->records())
        if (BattleAction(record.get(wire::ACTION_TYPE)) == BattleAction::HEALTH_CHANGE)
            return _field.entityOf(record);
    return nullptr;
}

void BattleBlows::doActionTurnEnd(const Message& record) {
    if (const Ref<BattleEntity> entity = _field.entityOf(record))
        _field.whenIdle(*entity, [=, this, done = _battle.queue->hold()] { endTurn(*entity, record, done); });
}

void BattleBlows::endTurn(BattleEntity& entity, const Message& record, const std::function<void()>& done) {
    // A record whose turn is not completed keeps the tiles and the elapsed time, but the figure
    // still goes home below.
    if (record.get(wire::BATTLE_TURN_COMPLETED)) {
        _battle.controls->abilityRow.hide();
        entity.setTimeElapsed(0);
    }
    // Cleared before the settings are checked, so no ability is left over for the next turn when
    // animations are off.
    const Ref<AbilityRef> ability = std::exchange(entity.currentAbility, nullptr);
    if (!ability || !_battle.settings.animations)
        return done();
    const auto rest = [&entity, done] {
        entity.playAnimation(ClipAsset::ANIMATION_IDLE);
        done();
    };
    // Without a walk there is no way back, and the figure only returns to its idle animation.
    if (!ability->position || entity.spot() == entity.home)
        return rest();
    entity.playAnimation(ability->position->end.animation);
    move(entity, entity.home, ability->position->end, rest);
}
