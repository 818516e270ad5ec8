// The raids that are open to the player, one to a page.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class RaidWindow : public GameSpriteWindow {
public:
    RaidWindow();

private:
    void summon(int raidID);
};
