// A room in the list of a search: what is fought there, who is in it, and a button to join.
#pragma once

#include "model/brawl/BrawlRoom.h"
#include "ui/game/GameSpriteContainer.h"

class BrawlSearchRoomTile : public GameSpriteContainer {
public:
    static constexpr double HEIGHT = 120;

    explicit BrawlSearchRoomTile(const BrawlRoom& room);
};
