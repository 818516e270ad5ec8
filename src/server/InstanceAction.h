// The actions of players in a shared room, and the room's messages about them.
#pragma once

enum class InstanceAction : int {
    PLAYER_ENTER = 0,
    PLAYER_EXIT = 1,
    PLAYER_MOVEMENT = 2,
    PLAYER_UPDATE = 3,
    PLAYER_LIST = 4,
    DATA_UPDATE = 5,
    FISHING_START = 6,
    FISHING_CASTING = 7,
    FISHING_CAST = 8,
    FISHING_CATCHING = 9,
    FISHING_CATCH = 10,
    FISHING_END = 11
};
