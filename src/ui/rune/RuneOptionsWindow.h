// What the player can do with a slot that remembers runes: insert a new one, switch to an old one, or exchange one.
#pragma once

#include "ui/craft/OptionsWindow.h"

class RuneTile;

class RuneOptionsWindow : public OptionsWindow {
public:
    explicit RuneOptionsWindow(RuneTile& slotTile);
};
