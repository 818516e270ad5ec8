// A character's enchants in a grid: to look at, or to choose one for a slot, which sends Event::SELECT.
#pragma once

#include "model/enchant/Enchants.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/SortedGrid.h"

class EnchantSelectWindow : public GameSpriteWindow {
public:
    // Only the player's own enchants are `changeable`. A `slot` below 0 is none.
    explicit EnchantSelectWindow(const Ref<Enchants>& enchants, bool changeable = false, int slot = -1);

    const Ref<EnchantData>& selectedEnchant() const { return _selected; }
    void update() override;

private:
    Ref<ItemIcon> makeTile(const Ref<EnchantData>& enchant);

    const Ref<Enchants> _enchants;
    const bool _changeable;
    const int _slot;
    Ref<EnchantData> _selected;
    SortedGrid _grid;
};
