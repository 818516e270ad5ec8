// Flies from one point to another as soon as it is launched, then removes itself and sends Event::COMPLETE.
#pragma once

#include "ui/game/GameSprite.h"

class BattleEntity;
class BattleProjectileRef;
class CharacterDisplay;
class EquipmentRef;
class Timer;

class BattleProjectile : public GameSprite {
public:
    // `origin` owns the ability and may lend its weapon; the side of `source` decides which way it spins.
    BattleProjectile(const Ref<BattleProjectileRef>& ref, double speed, Point start, Point end,
                     const BattleEntity& origin, const BattleEntity& source);
    ~BattleProjectile() override;

    void launch(Sprite& container);

private:
    void showWeapon(bool visible);
    void onTrail();
    void arrive();

    const Ref<BattleProjectileRef> _ref;
    const double _speed, _spin;
    const Point _end;
    // Set when a weapon is thrown.
    Ref<EquipmentRef> _weapon;
    Weak<CharacterDisplay> _thrower;
    Ref<Timer> _trail;
};
