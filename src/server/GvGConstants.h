// The guild-versus-guild event.
#pragma once

#include "server/ServerConstants.h"

enum class GvGCommand : int {
    EVENT_ENTER = 0,
    EVENT_FLEE = 1,
    EVENT_BATTLE = 2,
    EVENT_STATS = 3,
    EVENT_LOOT_CHECK = 4,
    EVENT_LOOT_ITEMS = 5
};

namespace ServerConstants {

// The guild-versus-guild event record of the character.
inline constexpr UnusedKey GVG_EVENT_ID = "gvg0";
inline constexpr IntKey GVG_EVENT_LOOT_ID = "gvg1";

}  // namespace ServerConstants
