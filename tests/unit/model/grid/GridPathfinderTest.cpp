/*
 * Draws small maps as text, lets the pathfinder walk them and compares the marked route with a
 * drawn one. The signs of a map set which tiles are walkable and where the way starts and ends;
 * the returned tiles are then lettered in order. A route leaves out its start and includes its
 * target, unless the target is blocked. A second test measures the longest way that is accepted.
 */
#include "model/grid/GridPathfinder.h"

#include <gtest/gtest.h>

#include <string>

namespace {

constexpr int SIZE = 40;

// Each row: the map, and the same with the steps from S to T in their order. X is a target that is blocked itself.
struct Case {
    const char* name;
    std::vector<std::string> rows;
};

// The routes are not the shortest in every case: the third map takes four steps over the top where
// three below would do. Diagonal steps may pass between two blocked tiles, and an unreachable
// target still yields a partial route.
const Case CASES[] = {
    {"over corners first, then straight on",
     {"S.... S....",  //
      "....T .abcd"}},
    {"between two blocked corners",
     {"S..#. S..#.",  //
      "..#.. .a#..", ".#..T .#bcd"}},
    {"towards the target at once, though the way below is one step shorter",
     {".... .b..",  //
      ".#.T a#cd", "S#.. S#..", ".... ...."}},
    {"what was first met on a detour is reached the better way",
     {".#.S .#aS",  //
      "..#. .b#.", "T#.. c#.."}},
    {"into the pocket of the wall, and from there around it",
     {".....#... .....#...",  //
      ".S...#.T. .Sab.#.i.", ".....#... ....c#.h.", "....##... ...d##g..", "......... ....ef..."}},
    {"a blocked target is left out",
     {"S.. S..",  //
      "..# .a#", ".#X .#X"}},
    {"shut off from the target: to where the search ends",
     {"S.#... S.#...",  //
      "..#.T. .a#.T.", "..#... b.#..."}},
    {"shut in",
     {"S#. S#.",  //
      "##T ##T"}},
    {"already there, on a blocked tile", {"#X #X"}},
};

std::vector<GridTile*> walk(GridTiles& grid, const std::vector<std::string>& rows) {
    GridTile *start = nullptr, *target = nullptr;
    for (GridTile& tile : grid.tiles()) {
        const char sign = rows[tile.yPos][tile.xPos];
        tile.walkable = sign != '#' && sign != 'X';
        if (sign == 'S')
            start = &tile;
        if (sign == 'T' || sign == 'X')
            target = &tile;
    }
    // A map without S starts on its target. T or X must be present, because the target is
    // dereferenced without a check.
    return GridPathfinder::getPath(grid, start ? *start : *target, *target);
}

TEST(GridPathfinderTest, WalksAsTheMapsShow) {
    for (const Case& each : CASES) {
        // A row is two halves with a space between them, so 11 characters halve to a width of 5
        // and the expected half begins at 6.
        const int width = int(each.rows[0].size()) / 2, height = int(each.rows.size());
        GridTiles grid(width * SIZE, height * SIZE, SIZE);
        std::vector<std::string> map, expected;
        for (const std::string& row : each.rows) {
            map.push_back(row.substr(0, width));
            expected.push_back(row.substr(width + 1));
        }
        char step = 'a';
        for (const GridTile* tile : walk(grid, map))
            map[tile->yPos][tile->xPos] = step++;
        EXPECT_EQ(map, expected) << each.name;
    }
}

TEST(GridPathfinderTest, GivesUpOnWaysThatAreTooLong) {
    // In a grid one tile high the id equals the column, so the target id is also the number of
    // steps.
    GridTiles corridor(1100 * SIZE, SIZE, SIZE);
    auto steps = [&](int to) {
        return GridPathfinder::getPath(corridor, *corridor.getTileByID(0), *corridor.getTileByID(to)).size();
    };
    EXPECT_EQ(steps(1000), 1000);
    // One step over the limit gives no route at all, not the first 1000 steps.
    EXPECT_EQ(steps(1001), 0);
}

}  // namespace
