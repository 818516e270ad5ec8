// Scenes, zones, raids, players online and notifications.
#pragma once

#include "server/ServerConstants.h"

enum class GameCommand : int {
    ENTER_BATTLE = 0,
    ENTER_DUNGEON = 1,
    ENTER_INSTANCE = 2,
    NOTIFICATION = 3,
    GAME_UPDATE = 4,
    ENTER_ZONE_NODE = 5,
    ENTER_RAID = 6,
    PLAYERS_ONLINE = 7,
    PLAYER_LOGIN = 8,
    PLAYER_LOGOUT = 9,
    PLAYER_UPDATE = 10,
    DAILY_QUESTS_UPDATE = 11,
    IDLE_RESPONSE = 12,
    TEST_RESPONSE = 13,
    RECONNECT_DUNGEON = 14
};

namespace ServerConstants {

// Notifications: their type and data text, and the instance flag of the administrator's messages and switches.
inline constexpr IntKey NOTIFICATION_TYPE = "not0";
inline constexpr StringKey NOTIFICATION_DATA = "not1";
inline constexpr BoolKey NOTIFICATION_INSTANCE = "not2";

// Zones: zone, node, difficulty and node completions.
inline constexpr IntKey ZONE_ID = "zon0";
inline constexpr IntKey ZONE_NODE_ID = "zon1";
inline constexpr IntKey ZONE_DIFFICULTY = "zon2";
inline constexpr IntsKey ZONE_NODE_COMPLETES = "zon3";

// Non-player characters.
inline constexpr IntsKey NPCS = "npc0";
inline constexpr UnusedKey NPC_ID = "npc1";

// Raids.
inline constexpr IntKey RAID_ID = "rai0";
// The server reads it under the key of ZONE_NODE_ID. No message has both.
inline constexpr IntKey RAID_DIFFICULTY = ZONE_NODE_ID;

}  // namespace ServerConstants
