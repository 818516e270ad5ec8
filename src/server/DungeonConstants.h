// Dungeon runs.
#pragma once

#include "server/ServerConstants.h"

namespace ServerConstants {

// Dungeon runs: the node grid, players, objects and entities of a run.
inline constexpr ObjectsKey DUNGEON_NODES = "dun0";
// Row and column place a node in the grid. DUNGEON_PLAYER_ROW and DUNGEON_PLAYER_COLUMN give a
// player's place in the same terms, under texts of their own.
inline constexpr IntKey DUNGEON_NODE_ROW = "dun1";
inline constexpr IntKey DUNGEON_NODE_COLUMN = "dun2";
// Each side of the node has its own flag instead of a bit in a shared mask, so changing one leaves
// the other three alone.
inline constexpr BoolKey DUNGEON_NODE_UP = "dun3";
inline constexpr BoolKey DUNGEON_NODE_DOWN = "dun4";
inline constexpr BoolKey DUNGEON_NODE_LEFT = "dun5";
inline constexpr BoolKey DUNGEON_NODE_RIGHT = "dun6";
inline constexpr ObjectsKey DUNGEON_PLAYERS = "dun7";
inline constexpr IntKey DUNGEON_PLAYER_CHARID = "dun8";
inline constexpr IntKey DUNGEON_PLAYER_ROW = "dun9";
inline constexpr IntKey DUNGEON_PLAYER_COLUMN = "dun10";
// A single int in one message and a list of ints in another; the constant's type shows the single
// form.
inline constexpr IntKey DUNGEON_ROWS = "dun11";     // also ints
inline constexpr IntKey DUNGEON_COLUMNS = "dun12";  // also ints
inline constexpr IntKey DUNGEON_OBJECT_ID = "dun13";
inline constexpr IntKey DUNGEON_OBJECT_TYPE = "dun14";
inline constexpr IntKey DUNGEON_ID = "dun15";
inline constexpr IntKey DUNGEON_TYPE = "dun16";
inline constexpr ObjectsKey DUNGEON_ENTITIES = "dun17";  // also ints
inline constexpr IntKey DUNGEON_ENTITY_INDEX = "dun18";
inline constexpr IntKey DUNGEON_ENTITY_ID = "dun19";
inline constexpr IntKey DUNGEON_ENTITY_TYPE = "dun20";
inline constexpr IntKey DUNGEON_ENTITY_POWER = "dun21";
inline constexpr IntKey DUNGEON_ENTITY_STAMINA = "dun22";
inline constexpr IntKey DUNGEON_ENTITY_AGILITY = "dun23";
// Entities repeat fields of a battle under other texts: current health is dun24 here and bat11
// there, so one kind of record can't be read with the keys of the other.
inline constexpr IntKey DUNGEON_ENTITY_HEALTH_CURRENT = "dun24";
inline constexpr IntKey DUNGEON_ENTITY_HEALTH_TOTAL = "dun25";
inline constexpr IntKey DUNGEON_ENTITY_CONSUMABLES = "dun26";
inline constexpr BoolKey DUNGEON_DISPLAY = "dun27";
inline constexpr BoolKey DUNGEON_NODE_EMPTY = "dun28";
inline constexpr BoolKey DUNGEON_DISABLED = "dun29";
inline constexpr IntKey DUNGEON_ENTITY_METER = "dun30";
// Independent of DUNGEON_NODE_EMPTY, so an empty node can be seen or unseen.
inline constexpr BoolKey DUNGEON_NODE_SEEN = "dun31";
inline constexpr BoolKey DUNGEON_OBJECT_USED = "dun32";
inline constexpr IntKey DUNGEON_ENTITY_SHIELD_CURRENT = "dun33";
inline constexpr IntKey DUNGEON_ENTITY_SHIELD_TOTAL = "dun34";

}  // namespace ServerConstants
