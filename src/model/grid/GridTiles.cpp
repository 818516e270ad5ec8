/*
 * Builds a grid of square tiles and finds tiles by position, pixel, id or nearness. The tiles lie
 * in one list, column after column, and the id of a tile is its index there. The other lookups go
 * through getTileByPosition, which checks the bounds, so they can ask beyond the edge and get
 * null. The pointers they return lead into that list and hold only while it is not resized.
 */
#include "model/grid/GridTiles.h"

#include <algorithm>

// A width of 100 with tiles of 40 gives 2.5 and so 3 columns; a width of 90 gives 2.25 and so 2.
GridTiles::GridTiles(int width, int height, int size)
    : _size(size),
      _xCount(int(roundHalfUp(double(width) / size))),
      _yCount(int(roundHalfUp(double(height) / size))) {
    _tiles.reserve(std::size_t(_xCount) * _yCount);
    // Rows must stay the inner loop, since getTileByPosition computes the index from this order:
    // with 5 rows, column 2 and row 3 is tile 13.
    for (int column = 0; column < _xCount; ++column)
        for (int row = 0; row < _yCount; ++row)
            _tiles.emplace_back(int(_tiles.size()), column, row, size);
}

GridTile* GridTiles::getTileByPosition(int column, int row) {
    const bool inside = column >= 0 && column < _xCount && row >= 0 && row < _yCount;
    return inside ? &_tiles[column * _yCount + row] : nullptr;
}

// With tiles of 40, -0.5 is cut to 0 and lands in column 0, while -1 gives column -1 and so null.
GridTile* GridTiles::getTileFromPoint(Point point) {
    // A fraction beyond the edge still counts as the edge.
    auto place = [this](double way) { return int(std::floor(std::trunc(way) / _size)); };
    return getTileByPosition(place(point.x), place(point.y));
}

GridTile* GridTiles::getTileByID(int id) {
    return id >= 0 && id < int(_tiles.size()) ? &_tiles[id] : nullptr;
}

std::array<GridTile*, 9> GridTiles::getNearbyTiles(const GridTile& tile) {
    auto beside = [&](int columns, int rows) { return getTileByPosition(tile.xPos + columns, tile.yPos + rows); };
    return {beside(0, 0),  beside(1, 0),  beside(-1, 0), beside(0, 1),  beside(0, -1),
            beside(1, -1), beside(-1, 1), beside(1, 1),  beside(-1, -1)};
}

GridTile* GridTiles::getNearestWalkableTile(const GridTile& tile, Point point) {
    // The distance to the farthest edge; beyond that ring no tile is left to find.
    const int last = std::max({tile.xPos, _xCount - 1 - tile.xPos, tile.yPos, _yCount - 1 - tile.yPos});
    GridTile* nearest = nullptr;
    double least = 0;
    // Starting at 1 leaves out the tile itself, even when it is walkable.
    for (int ring = 1; ring <= last && !nearest; ++ring) {
        // Clockwise from the upper left corner; of two that are equally near, the first one counts.
        int column = tile.xPos - ring, row = tile.yPos - ring;
        // Four sides of 2 * ring steps visit each corner once: ring 1 has 8 tiles, ring 2 has 16.
        for (auto [right, down] : {std::pair(1, 0), {0, 1}, {-1, 0}, {0, -1}})
            for (int i = 0; i < 2 * ring; ++i, column += right, row += down) {
                GridTile* met = getTileByPosition(column, row);
                if (!met || !met->walkable)
                    continue;
                // Measured from the given point to the tile's centre, without the offset at which
                // figures stand.
                const double distance = std::hypot(met->x - point.x, met->y - point.y);
                if (!nearest || distance < least) {
                    nearest = met;
                    least = distance;
                }
            }
    }
    return nearest;
}
