// Narrows the search for brawl rooms to one brawl, tier or difficulty. Each choice is saved at once; the search is
// repeated when the window closes.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class BrawlDropdown;

class BrawlFilterWindow : public GameSpriteWindow {
public:
    BrawlFilterWindow();

private:
    void save();
    void close();

    BrawlDropdown *_brawl, *_tier, *_difficulty;
    bool _changed = false;
};
