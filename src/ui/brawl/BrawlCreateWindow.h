// The brawls for which the player can open a room, one to a page.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class BrawlCreateWindow : public GameSpriteWindow {
public:
    BrawlCreateWindow();

private:
    void summon(int brawlID);
};
