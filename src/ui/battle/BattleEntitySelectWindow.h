// Dims the battle and lifts some combatants above the dimming, where they stand: to pick one of them, or to swap two by
// dragging. A pick does not close the window; the request that follows from it does.
#pragma once

#include "ui/battle/BattleEntity.h"
#include "ui/game/GameSpriteContainer.h"

class DragSwap;

class BattleEntitySelectWindow : public GameSpriteContainer {
public:
    using Picked = std::function<void(const BattleEntity& entity)>;

    // `prompt` is HTML. Without `picked` the combatants are dragged, and each swap sends the side's new order.
    BattleEntitySelectWindow(BattleField& field, const BattleEntities& entities, const std::string& prompt,
                             Picked picked);
    ~BattleEntitySelectWindow() override;

    // Picks by the place from the left, from 0. Does nothing for any other number.
    void doSelectIndex(int index);
    // Points at the first combatant, the first time that the player chooses a target.
    void checkTutorial();

    void center() override;
    // Gives the combatants back.
    void remove() override;

private:
    void swap(BattleEntity& first, BattleEntity& second);

    // A combatant lives no longer than its field.
    const Ref<BattleField> _field;
    const BattleEntities _entities;
    const Picked _picked;
    Ref<DragSwap> _drag;
    Sprite& backdrop = part<Sprite>("backdrop");
    Sprite& layer = part<Sprite>("layer");
};
