// The floor plan of a run: which cells of the grid hold a room, how the rooms connect, and where one can walk.
#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

class Message;

// From one cell to a neighbour; each part is -1, 0 or 1.
struct DungeonStep {
    int across, down;
};

struct DungeonRoomData {
    static constexpr DungeonStep LEFT{-1, 0}, RIGHT{1, 0}, UP{0, -1}, DOWN{0, 1};
    static constexpr std::array<DungeonStep, 4> SIDES{{LEFT, RIGHT, UP, DOWN}};
    // Clockwise from the top left.
    static constexpr std::array<DungeonStep, 4> CORNERS{{{-1, -1}, {1, -1}, {1, 1}, {-1, 1}}};

    explicit DungeonRoomData(const Message& record);

    bool hasExit(DungeonStep side) const;
    int exitCount() const { return up + down + left + right; }
    // The piece of the dungeon's art that fits the exits; empty for a room without any.
    std::string getDefinitionName() const;
    // Every rotation, in degrees, at which that piece fits.
    std::vector<int> getDefinitionRotations() const;

    int row, column;
    bool up, down, left, right;
};

class DungeonPlan {
public:
    // Tiles along the side of a room.
    static constexpr int TILE_DENSITY = 7;
    // The most rows or columns that a run may have.
    static constexpr int MAX_SIDE = 64;

    // From the message that starts a run. Records outside the grid, and a second one for a cell, are left out. A grid
    // of an impossible size has no rooms.
    explicit DungeonPlan(const Message& message);

    int rows() const { return _rows; }
    int columns() const { return _columns; }
    // Null for a cell without a room.
    const DungeonRoomData* at(int row, int column) const;
    const DungeonRoomData* beside(const DungeonRoomData& room, DungeonStep step) const;

    // Sideways both rooms need an exit towards the other. Diagonally all four around the corner must form a ring.
    bool connects(const DungeonRoomData& room, DungeonStep step) const;
    // Returns the rooms at its sides, then those at its corners.
    std::vector<const DungeonRoomData*> connectedRooms(const DungeonRoomData& room) const;
    // For each room that can be reached, the number of rooms on the shortest way there, with both ends.
    std::map<const DungeonRoomData*, int> routeLengths(const DungeonRoomData& start) const;
    // By the tile's column and row in the whole grid.
    bool walkable(int xPos, int yPos) const;

private:
    int _rows, _columns;
    std::map<std::pair<int, int>, DungeonRoomData> _rooms;
};
