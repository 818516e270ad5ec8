// The services of one type, such as the refills of shards.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class ServiceListWindow : public GameSpriteWindow {
public:
    explicit ServiceListWindow(int serviceType);
};
