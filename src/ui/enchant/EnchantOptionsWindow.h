// What the player can do with a filled slot of enchants: view the enchant, switch it for another, or take it out.
#pragma once

#include "ui/craft/OptionsWindow.h"
#include "ui/enchant/EnchantTile.h"

class EnchantOptionsWindow : public OptionsWindow {
public:
    explicit EnchantOptionsWindow(EnchantTile& tile);

    void update() override;

private:
    void onView();

    const Ref<EnchantTile> _tile;
    DisplayObject *viewBtn, *removeBtn;
};
