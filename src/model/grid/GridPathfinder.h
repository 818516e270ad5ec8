// Finds a path from tile to tile, diagonals included. The search is greedy, so a path around obstacles need not be the
// shortest.
#pragma once

#include <vector>

#include "model/grid/GridTiles.h"

class GridPathfinder {
public:
    // The longest way, and about how many tiles a search looks at before it gives up.
    static constexpr int MAX_ITERATIONS = 1000;

    // The tiles to step on, in order. A path to a blocked tile ends beside it; a path to an unreachable tile ends where
    // the search stopped.
    static std::vector<GridTile*> getPath(GridTiles& grid, GridTile& start, GridTile& target);
};
