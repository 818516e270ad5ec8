// The changing offer that is on for the player, with the time until the next one.
#pragma once

#include "runtime/time/Timer.h"
#include "ui/shop/ShopItemTile.h"

class ShopRotationTile : public ShopItemTile {
public:
    ShopRotationTile();

    void update() override;

private:
    void updateTime();
    void turnRibbon();

    const Ref<Timer> _ribbonTimer;
    bool _flash = true;
};
