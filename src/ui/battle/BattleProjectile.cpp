#include "ui/battle/BattleProjectile.h"

#include "events/game/GameEvent.h"
#include "model/battle/BattleProjectileRef.h"
#include "model/battle/ParticleRef.h"
#include "model/character/CharacterData.h"
#include "model/equipment/Equipment.h"
#include "runtime/time/Timer.h"
#include "ui/battle/BattleField.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/Tween.h"

BattleProjectile::BattleProjectile(const Ref<BattleProjectileRef>& ref, double speed, Point start, Point end,
                                   const BattleEntity& origin, const BattleEntity& source)
    : _ref(ref),
      _speed(speed),
      _spin(source.forward(ref->spin)),
      _end{std::trunc(end.x), std::trunc(end.y)} {
    constexpr double OWN_ART_SCALE = 2;
    Ref<EquipmentRef> weapon;
    if (ref->weapon && origin.characterData)
        weapon = origin.characterData->equipment->getDisplayItems()[Equipment::SLOT_TYPE_MAINHAND];
    Ref<Asset> art = weapon ? weapon->getFirstAsset(true, BattleField::ASSET_SCALE, false) : nullptr;
    if (art) {
        _weapon = weapon;
        _thrower = dynamic_cast<CharacterDisplay*>(origin.asset());
    } else {
        art = ref->getAsset(true, OWN_ART_SCALE);
    }
    art->setRotation((ref->rotate ? roundHalfUp(Util::getRotation(start, end)) : 0) + ref->rotation);
    addChild(art);
    setPosition(start.x, start.y);
}

BattleProjectile::~BattleProjectile() = default;

void BattleProjectile::launch(Sprite& container) {
    container.addChild(this);
    const double distance = Util::getDistance({x(), y()}, _end);
    if (distance == 0 || _ref->speed <= 0)
        return arrive();
    showWeapon(false);
    Screen::DISPATCHER().on(GameEvent::FRAME_UPDATE, this, [this] { setRotation(rotation() + _spin); });
    if (_ref->trailEffectRef) {
        _trail = make<Timer>(std::max<double>(_ref->trailDelay, 1000 / GameDispatcher::CLIP_RATE));
        _trail->addEventListener(Timer::TIMER, this, &BattleProjectile::onTrail);
        _trail->start();
    }
    const double seconds = distance / (_ref->speed * _speed) / Util::testingSpeed();
    Tween::startMovement(this, int(_end.x), int(_end.y), seconds, 0, this, [this] { arrive(); });
}

void BattleProjectile::showWeapon(bool visible) {
    if (_thrower)
        _thrower->setEquipmentVisibility(*_weapon, visible);
}

void BattleProjectile::onTrail() {
    _ref->trailEffectRef->createEffects(_speed, {x(), y()}, false, *parent(), BattleField::ASSET_SCALE);
    parent()->addChild(this);
}

void BattleProjectile::arrive() {
    cancelCallbacks(this);
    _trail = nullptr;
    showWeapon(true);
    removeFromParent();
    dispatchEvent(Event::COMPLETE);
}
