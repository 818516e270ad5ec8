// A character's mounts in a grid. Its buttons always act for the player: trade for mounts, summon one, change its look.
#pragma once

#include "model/mount/Mounts.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/SortedGrid.h"

class MountSelectWindow : public GameSpriteWindow {
public:
    // Only the player's own mounts are `changeable`; those of others are merely shown.
    explicit MountSelectWindow(const Ref<Mounts>& mounts, bool changeable = false);

    void update() override;

private:
    void checkTutorial();
    void onTrade();
    void onSummon();
    void onCosmetic();

    const Ref<Mounts> _mounts;
    const bool _changeable;
    SortedGrid _grid;
};
