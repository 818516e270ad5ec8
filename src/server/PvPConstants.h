// The player-versus-player event, and duels.
#pragma once

#include "server/ServerConstants.h"

enum class PvPCommand : int {
    EVENT_ENTER = 0,
    EVENT_FLEE = 1,
    EVENT_BATTLE = 2,
    EVENT_STATS = 3,
    EVENT_HISTORY = 4,
    EVENT_LOOT_CHECK = 5,
    EVENT_LOOT_ITEMS = 6,
    EVENT_REPLAY = 7,
    DUEL_SEND = 8,
    DUEL_ACCEPT = 9,
    DUEL_DECLINE = 10,
    DUEL_CANCEL = 11,
    DUEL_TARGET = 12,
    DUEL_SOURCE = 13
};

namespace ServerConstants {

// The player-versus-player event record of the character.
inline constexpr UnusedKey PVP_EVENT_ID = "pvp0";
inline constexpr IntKey PVP_EVENT_LOOT_ID = "pvp1";
inline constexpr ObjectKey PVP_EVENT_DATA = "pvp2";

}  // namespace ServerConstants
