// One of the player's enchants: its stats and bonuses, and the ways to wear, reroll or destroy it.
#pragma once

#include "model/enchant/Enchants.h"
#include "ui/craft/CostPanel.h"
#include "ui/game/GameSpriteWindow.h"

class EnchantWindow : public GameSpriteWindow {
public:
    explicit EnchantWindow(const Ref<EnchantData>& enchant);

    void update() override;

private:
    // Returns the slot that holds the enchant, or -1.
    int slot() const;
    void equip(int slot, std::int64_t uid);
    void onEquip();
    void onDestroy();
    void onReroll();

    const Ref<EnchantData> _enchant;
    CostPanel& reroll;
};
