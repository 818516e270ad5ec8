#include "ui/battle/BattleEntity.h"

#include "dalcs/BaseDALC.h"
#include "events/assets/AssetEvent.h"
#include "model/ability/AbilityActionRef.h"
#include "model/ability/AbilityBook.h"
#include "model/assets/AssetDisplayRef.h"
#include "model/assets/ImageAsset.h"
#include "model/audio/AudioManager.h"
#include "model/battle/BattleTriggerRef.h"
#include "model/character/Character.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/mount/Mounts.h"
#include "model/npc/NPCBook.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Saturated.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "server/BattleConstants.h"
#include "ui/ability/AbilityTile.h"
#include "ui/battle/BattleEntityOverlay.h"
#include "ui/battle/BattleField.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/Screen.h"
#include "ui/display/Tween.h"

BattleEntity::BattleEntity(const Message& record, BattleField& field, bool focused)
    : GameSprite("battle/BattleEntity"),
      attacker(record.get(wire::BATTLE_ENTITY_ATTACKER)),
      focused(focused),
      id(record.get(wire::BATTLE_ENTITY_ID)),
      type(record.get(wire::BATTLE_ENTITY_TYPE)),
      index(record.get(wire::BATTLE_ENTITY_INDEX)),
      controller(record.get(wire::BATTLE_ENTITY_CONTROLLER)),
      cooldown(int(record.get(wire::BATTLE_ENTITY_COOLDOWN))),
      healthTotal(record.get(wire::BATTLE_ENTITY_HEALTH_TOTAL)),
      shieldTotal(record.get(wire::BATTLE_ENTITY_SHIELD_TOTAL)),
      abilities(AbilityRef::sorted(AbilityBook::lookupIDs(record.get(wire::BATTLE_ABILITY_IDS)))),
      characterData(CharacterData::fromMessage(record)),
      captureFamiliarRef(FamiliarBook::lookup(record.get(wire::BATTLE_ENTITY_CAPTURE_FAMILIAR_ID, -1))),
      overlay(make<BattleEntityOverlay>()),
      consumables(record.get(wire::BATTLE_ENTITY_CONSUMABLES)),
      damageGained(record.get(wire::BATTLE_ENTITY_DAMAGE_GAINED)),
      _field(field),
      _npcRef(type == TYPE_NPC ? NPCBook::received(id) : nullptr),
      _familiarRef(type == TYPE_FAMILIAR ? FamiliarBook::received(id) : nullptr) {
    setName("entity" + std::to_string(index));
    setMouseEnabled(false);
    for (Sprite* drawing : std::initializer_list<Sprite*>{&figure, &shadow, &unknown, &turnIndicator}) {
        drawing->setMouseEnabled(false);
        drawing->setMouseChildren(false);
    }
    setTimeElapsed(0);
    setHealthCurrent(record.get(wire::BATTLE_ENTITY_HEALTH_CURRENT));
    setShieldCurrent(record.get(wire::BATTLE_ENTITY_SHIELD_CURRENT));
    setMeter(record.get(wire::BATTLE_ENTITY_METER));
    setAbilityData(record);
    setTurn(false);
    updateAsset();
    buildHitbox();
}

BattleEntity::~BattleEntity() = default;

// The bars and the turn marker stand above the hit area, so that they are clear of figures of any height.
void BattleEntity::buildHitbox() {
    // How much higher a rider sits.
    constexpr double MOUNT_HEIGHT = 54;
    const std::optional<Rectangle> own = _npcRef        ? _npcRef->bounds
                                         : _familiarRef ? _familiarRef->bounds()
                                                        : std::nullopt;
    Rectangle area = own.value_or(VariableBook::battleDefaultBounds().value_or(Rectangle()));
    if (const auto* rider = dynamic_cast<CharacterDisplay*>(_asset.get()); rider && rider->mount()) {
        area.y -= MOUNT_HEIGHT;
        area.height += MOUNT_HEIGHT;
    }
    hitbox.clear();
    hitbox.fillRectangle({-area.width / 2, -area.height / 2, area.width, area.height}, 0xFFFFFF, 0);
    hitbox.setPosition(forward(area.x + area.width / 2), area.y + area.height / 2);
    hitbox.setHandCursor(true);
    hitbox.addEventListener(MouseEvent::CLICK, this, &BattleEntity::onClick);
    hitbox.on(MouseEvent::OVER, this, [this] { setHovered(true); });
    hitbox.on(MouseEvent::OUT, this, [this] { setHovered(false); });

    const Point top{roundHalfUp(hitbox.x()), area.y};
    _barOffset = {top.x, top.y + part<DisplayObject>("placeholderOverlay").y()};
    turnIndicator.setPosition(top.x, top.y + turnIndicator.y());
}

bool BattleEntity::controlled() const {
    return controller == me().id();
}

void BattleEntity::setHealthCurrent(int health) {
    _health = health;
    overlay->setHealth(health, healthTotal);
}

void BattleEntity::setShieldCurrent(int shield) {
    _shield = shield;
    overlay->setShield(shield, shieldTotal);
}

void BattleEntity::setMeter(int meter) {
    _meter = meter;
    overlay->setMeter(meter, VariableBook::battleMeterMax());
}

void BattleEntity::setTimeElapsed(int milliseconds) {
    _timeElapsed = milliseconds;
    overlay->setCooldown(milliseconds, cooldown);
}

void BattleEntity::passTime(double milliseconds) {
    if (cooldown > 0) {
        const double share = double(VariableBook::battleMilliseconds()) / cooldown;
        takeMeterGain(Util::saturated(meterGain * share * milliseconds / Screen::STAGE().frameRate()));
    }
    const double elapsed = double(_timeElapsed) + int(milliseconds);
    setTimeElapsed(Util::saturated(elapsed > cooldown ? elapsed - cooldown : elapsed));
}

void BattleEntity::takeMeterGain(int amount) {
    amount = std::clamp(amount, 0, meterGain);
    meterGain -= amount;
    setMeter(std::min(Util::saturated(double(_meter) + amount), VariableBook::battleMeterMax()));
}

void BattleEntity::setAbilityData(const Message& record) {
    _uses.clear();
    for (const Message& entry : record.get(wire::BATTLE_ABILITY_DATA_LIST))
        _uses.emplace(entry.get(wire::BATTLE_ABILITY_ID, -1), entry.get(wire::BATTLE_ABILITY_USES));
}

bool BattleEntity::getAbilityDisabled(const AbilityRef& ability) const {
    const auto used = _uses.find(ability.id);
    return ability.uses > 0 && used != _uses.end() && used->second >= ability.uses;
}

const std::vector<Ref<AbilityTile>>& BattleEntity::getAbilityTiles() {
    if (!_tiles.empty())
        return _tiles;
    int power = _familiarRef ? _familiarRef->getStats(me().getTotalStats().total()).power : 0;
    double bonus = 0;
    if (characterData) {
        power = characterData->getTotalStats().power;
        bonus = GameModifier::getTypeTotal(characterData->getModifiers(), GameModifier::TYPE_POWER_MULT);
    }
    for (const Ref<AbilityRef>& ability : abilities) {
        const int place = int(_tiles.size());
        const std::string key = AppInfo::allowKeycodes() ? std::to_string(place + 1) : "";
        _tiles.push_back(make<AbilityTile>(ability, power, bonus, place, key));
        _tiles.back()->setName("ability" + std::to_string(place + 1));
    }
    return _tiles;
}

void BattleEntity::loadAssets() {
    if (controlled())
        getAbilityTiles();
    for (const Ref<AbilityRef>& ability : abilities)
        ability->loadAssets();
    for (const GameModifier& modifier : characterData ? characterData->equipment->getModifiers() : GameModifiers())
        for (const BattleTriggerRef& trigger : modifier.triggers)
            trigger.loadAssets();
}

bool BattleEntity::rides() const {
    return characterData && characterData->showMount && characterData->mounts->getDisplayMount();
}

Point BattleEntity::getHome(bool lastRow) const {
    constexpr double TOP_ROW = 42, LAST_ROW = 18;
    const Point offset = _npcRef ? _npcRef->offset : Point();
    double row = _npcRef && _npcRef->anchorTop ? TOP_ROW : place.y;
    // Those who are nearer the enemy stand a little further in front, so that no mount covers the next face.
    if (rides())
        row = (lastRow ? LAST_ROW : TOP_ROW) - std::abs(place.x) / 50;
    return {roundHalfUp(place.x + forward(offset.x)), roundHalfUp(row + offset.y)};
}

Point BattleEntity::getCenter() const {
    return {x() + hitbox.x(), y() + hitbox.y()};
}

Point BattleEntity::getProjectilePoint(const AbilityActionRef& action) const {
    Point point = getCenter();
    if (const auto* display = dynamic_cast<CharacterDisplay*>(_asset.get()); display && characterData) {
        const bool pet = action.projectileSource == EquipmentRef::EQUIPMENT_TYPE_PET;
        const Asset* art = pet ? display->petAsset() : display->mainhandAsset();
        const Ref<EquipmentRef> item =
            characterData->equipment->getEquipmentSlot(pet ? Equipment::SLOT_TYPE_PET : Equipment::SLOT_TYPE_MAINHAND);
        if (art && item && art->stage())
            point = Util::localizePoint(_field, *art, item->build().projectileStart(art->bounds()));
    }
    return {point.x + forward(action.projectileOffset.x), point.y + action.projectileOffset.y};
}

// Null for a creature that the tables lack.
Ref<Asset> BattleEntity::makeFigure() const {
    if (isDead())
        return BattleField::getDeathAsset();
    if (type == TYPE_PLAYER && characterData)
        return characterData->toCharacterDisplay(BattleField::ASSET_SCALE, characterData->showMount);
    const Ref<AssetDisplayRef> display = _npcRef        ? _npcRef->displayRef
                                         : _familiarRef ? _familiarRef->displayRef()
                                                        : nullptr;
    return display ? display->getAsset(true, BattleField::ASSET_SCALE) : nullptr;
}

void BattleEntity::updateAsset() {
    if (_asset) {
        _asset->off(Event::COMPLETE, this);
        _asset->clear();
    }
    figure.removeAllChildren();
    figure.setScaleX(isDead() ? 1 : forward(1));
    setBars(!isDead());
    _asset = makeFigure();
    unknown.setVisible(!_asset);
    shadow.setVisible(true);
    if (!_asset)
        return;
    _asset->addEventListener(AssetEvent::ANIMATION_TRIGGER, this, &BattleEntity::onTrigger);
    _asset->addEventListener(AssetEvent::ANIMATION_END, this, &BattleEntity::onTrigger);
    figure.addChild(_asset);
    _asset->whenLoaded(this, &BattleEntity::placeFigure);
}

// Clips bring their own shadow.
void BattleEntity::placeFigure() {
    const bool missing = _asset->bounds().empty();
    unknown.setVisible(missing);
    shadow.setVisible(missing || !clip());
    if (dynamic_cast<ImageAsset*>(_asset.get()))
        _asset->setY(_asset->y() - _asset->height() / 2);
    playAnimation(_walking ? ClipAsset::ANIMATION_WALK : ClipAsset::ANIMATION_IDLE);
}

ClipAsset* BattleEntity::clip() const {
    return dynamic_cast<ClipAsset*>(_asset.get());
}

bool BattleEntity::playAnimation(const std::string& label, bool loop) {
    if (!clip())
        return false;
    clip()->stopAnimation();
    const double speed = label == ClipAsset::ANIMATION_IDLE ? 1 : _field.getSpeed();
    return clip()->playAnimation(label, loop, speed, loop ? "" : ClipAsset::ANIMATION_IDLE);
}

bool BattleEntity::perform(const std::string& label, std::function<void()> then) {
    if (!playAnimation(label, false))
        return false;
    _onTrigger = std::move(then);
    return true;
}

void BattleEntity::onTrigger() {
    if (const auto then = std::exchange(_onTrigger, nullptr))
        then();
}

bool BattleEntity::isIdle() {
    const bool animated = clip() && !clip()->label().empty() && clip()->label() != ClipAsset::ANIMATION_IDLE;
    return !animated && !Tween::objectIsMoving(this);
}

void BattleEntity::moveTo(Point target, double seconds, double delay, std::function<void()> arrived) {
    if (delay > 0)
        return DelayFunction::delay(delay, this, [=, this] { moveTo(target, seconds, 0, arrived); });
    const int toX = Util::saturated(target.x), toY = Util::saturated(target.y);
    Tween::stopMovement(this);
    if (spot() != Point{double(toX), double(toY)})
        Tween::startMovement(this, toX, toY, seconds, 0, this, std::move(arrived));
    else if (arrived)
        arrived();
}

double BattleEntity::walkTo(Point target, double delay, std::function<void()> arrived) {
    const double seconds = _field.getMovementDuration(spot(), target);
    const auto set = [=, this] {
        setVisible(true);
        playAnimation(ClipAsset::ANIMATION_WALK);
        _walking = true;
        moveTo(target, seconds, 0, [=, this] {
            _walking = false;
            playAnimation(ClipAsset::ANIMATION_IDLE);
            if (arrived)
                arrived();
        });
    };
    if (delay > 0)
        DelayFunction::delay(delay, this, set);
    else
        set();
    return seconds;
}

// Only the figure flashes and shakes, so that neither undoes the hover or a walk.
void BattleEntity::flash() {
    Util::flash(&figure);
}

void BattleEntity::shake() {
    Util::shake(&figure, _field.getSpeed(), Point());
}

void BattleEntity::setTurn(bool turn) {
    if (turnIndicator.visible() == turn)
        return;
    turnIndicator.setVisible(turn);
    if (turn)
        turnIndicator.gotoAndPlay(1);
    else
        turnIndicator.stop();
}

void BattleEntity::setBars(bool visible) {
    overlay->setVisible(visible);
}

void BattleEntity::setHovered(bool hovered) {
    _hovered = hovered;
    Util::adjustBrightness(this, hovered ? 0.2 : 0);
}

void BattleEntity::setDragged(bool dragged) {
    _dragged = dragged;
    setBars(!dragged && !isDead());
}

void BattleEntity::onClick() {
    if (!_clickable)
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    dispatchEvent(Event::SELECT);
}

void BattleEntity::setLayer(Sprite& layer) {
    if (_removed)
        return;
    layer.addChild(this);
    layer.addChild(overlay);
}

void BattleEntity::setX(double x) {
    GameSprite::setX(x);
    overlay->setX(roundHalfUp(x) + _barOffset.x);
}

void BattleEntity::setY(double y) {
    GameSprite::setY(y);
    overlay->setY(roundHalfUp(y) + _barOffset.y);
}

void BattleEntity::setAlpha(double alpha) {
    GameSprite::setAlpha(alpha);
    overlay->setAlpha(alpha);
}

void BattleEntity::clear() {
    cancelCallbacks(this);
    _onTrigger = nullptr;
}

void BattleEntity::remove() {
    clear();
    _removed = true;
    overlay->removeFromParent();
    GameSprite::remove();
}
