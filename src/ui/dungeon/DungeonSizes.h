// The measures of a dungeon, in pixels of its grid.
#pragma once

#include "model/dungeon/DungeonPlan.h"

struct DungeonSizes {
    // The scale of the rooms' art, and that of objects and parties.
    static constexpr double NODE_SCALE = 2, OBJECT_SCALE = 2;
    // The side of a room and of a tile.
    static constexpr int NODE_SIZE = 280, TILE_SIZE = NODE_SIZE / DungeonPlan::TILE_DENSITY;
    // How far below the party's feet the camera aims, so that the menu covers no part of its room.
    static constexpr double CAMERA_DEPTH = 40;
};
