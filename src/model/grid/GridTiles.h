// The squares of a tile grid and their neighbours. Ids run down each column, then on to the next.
#pragma once

#include <array>
#include <vector>

#include "model/grid/GridTile.h"

class GridTiles {
public:
    // The size of the grid and of a tile, in pixels. A tile that would stick out by more than half is left out.
    GridTiles(int width, int height, int size);
    GridTiles(const GridTiles&) = delete;
    GridTiles& operator=(const GridTiles&) = delete;

    int size() const { return _size; }
    int xCount() const { return _xCount; }
    int yCount() const { return _yCount; }
    // In the order of their ids.
    std::vector<GridTile>& tiles() { return _tiles; }

    // All of these give null outside the grid.
    GridTile* getTileByPosition(int column, int row);
    GridTile* getTileFromPoint(Point point);
    GridTile* getTileByID(int id);

    // The tile itself, those beside it, and those at its corners; some may be nothing.
    std::array<GridTile*, 9> getNearbyTiles(const GridTile& tile);
    // The walkable tile nearest to a point, taken from the innermost ring around the tile that has one.
    GridTile* getNearestWalkableTile(const GridTile& tile, Point point);

private:
    const int _size, _xCount, _yCount;
    std::vector<GridTile> _tiles;
};
