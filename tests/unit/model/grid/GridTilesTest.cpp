/*
 * Checks how tiles are numbered and found by id, column and row or point, and how the nearest free
 * tile is chosen. Lookups outside the grid give null, which idOf turns into -1 so that a failed
 * comparison prints a number.
 */
#include "model/grid/GridTiles.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

int idOf(const GridTile* tile) {
    return tile ? tile->id : -1;
}

TEST(GridTilesTest, CountsDownEachColumn) {
    // 45 fits 22 times into 1000 and 13 times into 600. An id is column * 13 + row, so the last
    // one is 21 * 13 + 12 = 285.
    GridTiles grid(1000, 600, 45);
    EXPECT_EQ(grid.xCount(), 22);
    EXPECT_EQ(grid.yCount(), 13) << "the last row stands out a little";
    EXPECT_EQ(grid.getTileByID(13), grid.getTileByPosition(1, 0));
    EXPECT_EQ(grid.getTileByID(285), grid.getTileByPosition(21, 12));
    EXPECT_EQ(idOf(grid.getTileByID(286)), -1);
    EXPECT_EQ(idOf(grid.getTileByID(-1)), -1);
    // Column and row need their own bounds: 2 * 13 + 13 = 39 would be a valid id, but of column 3.
    EXPECT_EQ(idOf(grid.getTileByPosition(2, 13)), -1);
    EXPECT_EQ(idOf(grid.getTileByPosition(-1, 0)), -1);
    EXPECT_EQ(grid.getTileByID(14)->getPosition(), (Point{67, 67}));
    EXPECT_EQ(idOf(grid.getTileFromPoint({44.9, 0})), 0);
    EXPECT_EQ(idOf(grid.getTileFromPoint({45, -0.5})), 13);
    EXPECT_EQ(idOf(grid.getTileFromPoint({-1, 10})), -1);

    const auto nearby = grid.getNearbyTiles(*grid.getTileByID(0));
    // A corner has three neighbours. The other five places hold null, so that a direction keeps
    // its index.
    EXPECT_EQ(std::ranges::count(nearby, nullptr), 5);
    EXPECT_EQ(idOf(nearby[7]), 14);
}

TEST(GridTilesTest, FindsFreeGroundInTheInnermostRing) {
    GridTiles grid(50, 50, 10);
    const GridTile& middle = *grid.getTileByID(12);
    auto nearest = [&](Point point) { return idOf(grid.getNearestWalkableTile(middle, point)); };
    auto block = [&](auto blocked) {
        for (GridTile& tile : grid.tiles())
            tile.walkable = !blocked(tile);
    };
    block([](const GridTile& tile) { return tile.yPos != 2; });
    // The tile at id 2 is closer to the point, but it lies in the second ring. Distance only
    // decides within a ring.
    EXPECT_EQ(nearest({0, 25}), 7);
    EXPECT_EQ(nearest({26, 25}), 17);
    EXPECT_EQ(nearest({25, 25}), 17) << "clockwise from the upper left, the right one comes first";
    block([](const GridTile& tile) { return tile.id != 4 && tile.id != 12; });
    EXPECT_EQ(nearest({49, 0}), 4) << "the tile itself does not count";
    block([](const GridTile&) { return true; });
    EXPECT_EQ(nearest({25, 25}), -1);
}

}  // namespace
