// The ability tiles of the combatant whose turn it is, centred on the origin. They slide in and out, and the battle is
// locked meanwhile. Sends Event::CHANGE when they have come to rest.
#pragma once

#include "ui/battle/BattleEntity.h"

class Timer;

class BattleAbilityRow : public GameSprite {
public:
    using Choose = std::function<void(const Ref<AbilityRef>& ability)>;

    BattleAbilityRow(const BattleField& field, Choose choose);
    ~BattleAbilityRow() override;

    // The row must be hidden.
    void show(BattleEntity& entity);
    void hide();
    bool sliding() const;
    // Makes the tiles clickable that the combatant can pay for, or none.
    void setLocked(bool locked);
    // Chooses the clickable tile that has this key.
    void pressKey(const std::string& key);

    int count() const { return int(_tiles.size()); }
    // The first tile with or without a cost, if it is clickable; otherwise null.
    AbilityTile* firstTile(bool costly) const;

    // The placeholder's width is the distance between two tiles. A row that is wider than the room closes up, and
    // shrinks if it must.
    void fitPlace(Point size) override { _step = size.x; }
    void setRoom(double width) { _room = width; }

private:
    void slide(bool inward);
    void onSlid();

    const BattleField& _field;
    const Choose _choose;
    const Ref<Timer> _slideTimer;
    Ref<BattleEntity> _entity;
    std::vector<Ref<AbilityTile>> _tiles;
    double _step = 0, _room = 0;
};
