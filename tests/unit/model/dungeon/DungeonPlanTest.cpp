/*
 * Builds small dungeon plans from letters and checks what is derived from the exits: the length of
 * routes, the ground that can be walked on, and the piece and rotation that draw a room. Routes
 * and ground follow different rules, so the same cases are asked for both. The second test uses
 * plans of a single room, where nothing but its own exits can matter.
 */
#include "model/dungeon/DungeonPlan.h"
#include "server/DungeonConstants.h"

#include <gtest/gtest.h>

using namespace ServerConstants;

namespace {

// Each cell lists its exits by their first letters; "x" is no room.
DungeonPlan planOf(const std::vector<std::vector<std::string>>& cells) {
    Messages rooms;
    for (int row = 0; row < int(cells.size()); ++row)
        for (int column = 0; column < int(cells[row].size()); ++column) {
            const auto has = [&](char exit) { return cells[row][column].find(exit) != std::string::npos; };
            if (!has('x'))
                rooms.push_back(Message()
                                    .put(DUNGEON_NODE_ROW, row)
                                    .put(DUNGEON_NODE_COLUMN, column)
                                    .put(DUNGEON_NODE_UP, has('u'))
                                    .put(DUNGEON_NODE_DOWN, has('d'))
                                    .put(DUNGEON_NODE_LEFT, has('l'))
                                    .put(DUNGEON_NODE_RIGHT, has('r')));
        }
    // The column count is taken from the first row, so the grid needs at least one row, and all
    // rows should be equally long.
    return DungeonPlan(Message()
                           .put(DUNGEON_ROWS, int(cells.size()))
                           .put(DUNGEON_COLUMNS, int(cells[0].size()))
                           .put(DUNGEON_NODES, rooms));
}

TEST(DungeonPlan, OnlyAClosedRingOpensItsCorner) {
    const struct {
        const char* name;
        std::vector<std::vector<std::string>> cells;
        // From the top left room to the bottom right one; 0 for no way.
        int route;
        bool cornerWalkable, rightSideWalkable;
    } cases[] = {
        {"ring", {{"rd", "ld"}, {"ur", "ul"}}, 2, true, true},
        {"one wall", {{"rd", "ld"}, {"u", "u"}}, 3, false, true},
        {"hole", {{"r", "ld"}, {"x", "u"}}, 3, false, true},
        {"one-sided exit", {{"r", "d"}, {"x", "u"}}, 0, false, true},
        {"exit of the neighbour alone", {{"", "ld"}, {"x", "u"}}, 0, false, false},
    };
    for (const auto& [name, cells, route, cornerWalkable, rightSideWalkable] : cases) {
        SCOPED_TRACE(name);
        const DungeonPlan plan = planOf(cells);
        EXPECT_EQ(plan.routeLengths(*plan.at(0, 0))[plan.at(1, 1)], route);
        EXPECT_EQ(plan.walkable(6, 6), cornerWalkable);
        // The side is open when the top left room has an exit to the right, even if its neighbour
        // has none back. A route needs the exits of both, so the one-sided case is walkable here
        // and still has length 0.
        EXPECT_EQ(plan.walkable(6, 5), rightSideWalkable);
        EXPECT_TRUE(plan.walkable(1, 1));
        // No case gives the top left room an exit up or to the left, so its outer edge stays
        // closed.
        EXPECT_FALSE(plan.walkable(0, 3));
    }
}

TEST(DungeonPlan, TurnsThePieceThatFitsTheExits) {
    const struct {
        std::string exits, piece;
        // The angles in degrees at which the openings of the piece meet the exits. An End facing
        // right needs 90 and one facing left 270; a Straight looks the same after half a turn and
        // has two, an Intersection four.
        std::vector<int> rotations;
    } cases[] = {
        {"r", "End", {90}},          {"l", "End", {270}},           {"lr", "Straight", {90, 270}},
        {"ul", "Corner", {0}},       {"rd", "Corner", {180}},       {"ulr", "Directional", {90}},
        {"", "", {0, 90, 180, 270}}, {"dlr", "Directional", {270}}, {"udlr", "Intersection", {0, 90, 180, 270}},
    };
    for (const auto& [exits, piece, rotations] : cases) {
        // Copied out, because the temporary plan is gone after this statement.
        const DungeonRoomData room = *planOf({{exits}}).at(0, 0);
        EXPECT_EQ(room.getDefinitionName(), piece) << exits;
        EXPECT_EQ(room.getDefinitionRotations(), rotations) << exits;
    }
}

}  // namespace
