// One slot of a listed room: a player's picture and highest stat. Pressed, it opens the profile.
#pragma once

#include "model/brawl/BrawlRoom.h"
#include "ui/game/ClickTile.h"

class BrawlSearchPlayerTile : public ClickTile {
public:
    static constexpr double WIDTH = 64;

    explicit BrawlSearchPlayerTile(const BrawlRoom::Slot& slot);

private:
    void onIconLoaded() { loadingIcon.removeFromParent(); }

    Clip& loadingIcon = part<Clip>("loadingIcon");
};
