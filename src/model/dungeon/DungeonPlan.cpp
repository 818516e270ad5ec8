/*
 * Works out from the rooms' exits how the grid of a run is drawn, joined and walked. The
 * constructor files the usable records by row and column; at() and beside() find rooms there,
 * connects() judges a pair, connectedRooms() gathers neighbours and routeLengths() spreads out
 * over them. The choice of art is separate: it turns the pieces until one has the room's exits.
 */
#include "model/dungeon/DungeonPlan.h"

#include <deque>

#include "server/DungeonConstants.h"

namespace {

// Exits as bits, clockwise, so that a quarter turn is a shift.
enum ExitBit { EXIT_UP = 1, EXIT_RIGHT = 2, EXIT_DOWN = 4, EXIT_LEFT = 8 };

struct RoomPiece {
    const char* name;
    // As it is drawn.
    int exits;
};
// Together the pieces cover all 16 sets of exits, the empty one included. pieceOf() relies on that
// when it dereferences its result without a test.
constexpr RoomPiece ROOM_PIECES[] = {
    {"End", EXIT_UP},
    {"Straight", EXIT_UP | EXIT_DOWN},
    {"Corner", EXIT_UP | EXIT_LEFT},
    {"Directional", EXIT_UP | EXIT_LEFT | EXIT_DOWN},
    {"Intersection", EXIT_UP | EXIT_RIGHT | EXIT_DOWN | EXIT_LEFT},
    {"", 0},
};

std::vector<int> rotationsOf(const RoomPiece& piece, const DungeonRoomData& room) {
    const int wanted = room.up * EXIT_UP | room.right * EXIT_RIGHT | room.down * EXIT_DOWN | room.left * EXIT_LEFT;
    std::vector<int> rotations;
    // Bits pushed out at the top come back at the bottom. A Corner is 9, up and left; one turn
    // gives 18 | 1 = 19, and & 15 leaves 3, up and right, so 90 is added. A Straight fits an up
    // and down room at 0 and 180.
    for (int turns = 0; turns < 4; ++turns)
        if (((piece.exits << turns | piece.exits >> (4 - turns)) & 15) == wanted)
            rotations.push_back(90 * turns);
    return rotations;
}

const RoomPiece& pieceOf(const DungeonRoomData& room) {
    return *std::ranges::find_if(ROOM_PIECES,
                                 [&](const RoomPiece& piece) { return !rotationsOf(piece, room).empty(); });
}

}  // namespace

DungeonRoomData::DungeonRoomData(const Message& record)
    : row(record.get(ServerConstants::DUNGEON_NODE_ROW)),
      column(record.get(ServerConstants::DUNGEON_NODE_COLUMN)),
      up(record.get(ServerConstants::DUNGEON_NODE_UP)),
      down(record.get(ServerConstants::DUNGEON_NODE_DOWN)),
      left(record.get(ServerConstants::DUNGEON_NODE_LEFT)),
      right(record.get(ServerConstants::DUNGEON_NODE_RIGHT)) {}

// Meant for straight steps: a diagonal one would be judged by its across part alone.
bool DungeonRoomData::hasExit(DungeonStep side) const {
    if (side.across != 0)
        return side.across < 0 ? left : right;
    return side.down < 0 ? up : down;
}

std::string DungeonRoomData::getDefinitionName() const {
    return pieceOf(*this).name;
}

std::vector<int> DungeonRoomData::getDefinitionRotations() const {
    return rotationsOf(pieceOf(*this), *this);
}

DungeonPlan::DungeonPlan(const Message& message)
    : _rows(message.get(ServerConstants::DUNGEON_ROWS)),
      _columns(message.get(ServerConstants::DUNGEON_COLUMNS)) {
    // With both sides 0, each record fails the range test below.
    if (std::min(_rows, _columns) < 0 || std::max(_rows, _columns) > MAX_SIDE)
        _rows = _columns = 0;
    for (const Message& record : message.get(ServerConstants::DUNGEON_NODES))
        if (const DungeonRoomData room(record);
            room.row >= 0 && room.row < _rows && room.column >= 0 && room.column < _columns)
            _rooms.try_emplace({room.row, room.column}, room);
}

const DungeonRoomData* DungeonPlan::at(int row, int column) const {
    const auto found = _rooms.find({row, column});
    return found == _rooms.end() ? nullptr : &found->second;
}

const DungeonRoomData* DungeonPlan::beside(const DungeonRoomData& room, DungeonStep step) const {
    return at(room.row + step.down, room.column + step.across);
}

bool DungeonPlan::connects(const DungeonRoomData& room, DungeonStep step) const {
    const DungeonRoomData* other = beside(room, step);
    if (!other)
        return false;
    if (step.across == 0 || step.down == 0)
        return room.hasExit(step) && other->hasExit({-step.across, -step.down});
    // The four straight steps that run around the corner. From row 2, column 2 to row 3, column 3,
    // both rooms must connect to the one at 2, 3 and to the one at 3, 2. Straight steps return
    // above, so the recursion goes one level deep.
    return connects(room, {step.across, 0}) && connects(room, {0, step.down}) && connects(*other, {-step.across, 0}) &&
           connects(*other, {0, -step.down});
}

std::vector<const DungeonRoomData*> DungeonPlan::connectedRooms(const DungeonRoomData& room) const {
    std::vector<const DungeonRoomData*> rooms;
    for (const auto& steps : {DungeonRoomData::SIDES, DungeonRoomData::CORNERS})
        for (const DungeonStep step : steps)
            if (connects(room, step))
                rooms.push_back(beside(room, step));
    return rooms;
}

std::map<const DungeonRoomData*, int> DungeonPlan::routeLengths(const DungeonRoomData& start) const {
    std::map<const DungeonRoomData*, int> lengths{{&start, 1}};
    // Breadth first, so a room's first length is its shortest; try_emplace() refuses later ones,
    // and no room is queued twice. A diagonal step counts as one, like a straight one.
    for (std::deque<const DungeonRoomData*> open{&start}; !open.empty(); open.pop_front())
        for (const DungeonRoomData* next : connectedRooms(*open.front()))
            if (lengths.try_emplace(next, lengths[open.front()] + 1).second)
                open.push_back(next);
    return lengths;
}

bool DungeonPlan::walkable(int xPos, int yPos) const {
    const DungeonRoomData* room = at(yPos / TILE_DENSITY, xPos / TILE_DENSITY);
    if (!room)
        return false;
    const auto rim = [](int position) {
        // Gives -1 on a room's first tile, 1 on its last and 0 between. Position 13 lies in room
        // 1, and 13 % 7 = 6 gives 1.
        return (position % TILE_DENSITY == TILE_DENSITY - 1) - (position % TILE_DENSITY == 0);
    };
    const DungeonStep step{rim(xPos), rim(yPos)};
    // A corner tile is open only when the rooms around it form a ring. Other rim tiles ask just
    // this room's exit, not the neighbour's.
    if (step.across != 0 && step.down != 0)
        return connects(*room, step);
    return (step.across == 0 && step.down == 0) || room->hasExit(step);
}
