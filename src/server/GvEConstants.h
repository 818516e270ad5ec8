// The guild-versus-environment event.
#pragma once

#include "server/ServerConstants.h"

enum class GvECommand : int {
    EVENT_ENTER = 0,
    EVENT_STATS = 1,
    EVENT_LOOT_CHECK = 2,
    EVENT_LOOT_ITEMS = 3,
    EVENT_ZONE_DATA = 4,
    EVENT_ZONE_NODE_DATA = 5
};

namespace ServerConstants {

// The guild-versus-environment event record of the character.
inline constexpr IntKey GVE_EVENT_ID = "gve0";
inline constexpr IntKey GVE_EVENT_LOOT_ID = "gve1";
inline constexpr IntsKey GVE_EVENT_NODE_POINTS = "gve2";

}  // namespace ServerConstants
