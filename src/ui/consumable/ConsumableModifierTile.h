// The running effect of a consumable, in the menu bar's row of timed bonuses.
#pragma once

#include "model/consumable/ConsumableModifierData.h"
#include "ui/menu/GameTimeTile.h"

class ConsumableModifierTile : public GameTimeTile {
public:
    explicit ConsumableModifierTile(const Ref<ConsumableModifierData>& effect);

    void update() override;

private:
    void onClick() override;
    // The effect's full length, in milliseconds.
    double total() const;

    const Ref<ConsumableModifierData> _effect;
    bool _ended = false;
};
