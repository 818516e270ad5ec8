// The hub's layers for what stands over a scene and below all windows.
#pragma once

#include "ui/game/GameContainer.h"

class MenuContainer : public GameContainer {
public:
    enum MenuLayer {
        MENU_LAYER_MENU,
        // A room's buttons, and the interfaces for fishing and for editing the hall.
        MENU_LAYER_INSTANCE,
        MENU_LAYER_DUNGEON
    };
};
