// One pip of an item's ranks.
#pragma once

#include "ui/game/GameMovieclip.h"

class ItemRankTile : public GameMovieclip {
public:
    enum Frame { FRAME_EMPTY = 1, FRAME_GREEN, FRAME_BLUE };

    explicit ItemRankTile(Frame frame) : GameMovieclip("item/ItemRankTile") { gotoAndStop(frame); }

    bool filled() const { return currentFrame() != FRAME_EMPTY; }
};
