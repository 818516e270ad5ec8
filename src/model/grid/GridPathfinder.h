// Finds the way from tile to tile, over edges and corners alike. It heads for the target almost blindly, so that around
// obstacles the way need not be the shortest.
#pragma once

#include <vector>

#include "model/grid/GridTiles.h"

class GridPathfinder {
public:
    // The longest way, and about how many tiles a search looks at before it gives up.
    static constexpr int MAX_ITERATIONS = 1000;

    // The tiles to step on, one after the other. The way to a blocked tile ends beside it, the way to one that is shut
    // off where the search ended.
    static std::vector<GridTile*> getPath(GridTiles& grid, GridTile& start, GridTile& target);
};
