// The seven slots of a character's runes.
#pragma once

#include "model/rune/Runes.h"
#include "ui/game/GameSpriteWindow.h"

class RuneTile;

class RunesWindow : public GameSpriteWindow {
public:
    // Only the player's own runes are `changeable`; those of others are merely shown.
    explicit RunesWindow(const Ref<Runes>& runes, bool changeable = false);

private:
    void onRunesChange();

    std::vector<RuneTile*> _tiles;
};
