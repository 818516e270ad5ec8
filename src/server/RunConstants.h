// The rift, the gauntlet and the invasion, which share their commands.
#pragma once

#include "server/ServerConstants.h"

enum class RunCommand : int { EVENT_ENTER = 0, EVENT_STATS = 1, EVENT_LOOT_CHECK = 2, EVENT_LOOT_ITEMS = 3 };

namespace ServerConstants {

// The rift event record of the character.
inline constexpr UnusedKey RIFT_EVENT_ID = "rif0";
inline constexpr IntKey RIFT_EVENT_LOOT_ID = "rif1";

// The gauntlet event record of the character.
inline constexpr UnusedKey GAUNTLET_EVENT_ID = "gau0";
inline constexpr IntKey GAUNTLET_EVENT_LOOT_ID = "gau1";

// The invasion event record of the character.
inline constexpr UnusedKey INVASION_EVENT_ID = "inv0";
inline constexpr IntKey INVASION_EVENT_LOOT_ID = "inv1";
inline constexpr LongKey INVASION_EVENT_COMMUNITY_POINTS = "inv2";

}  // namespace ServerConstants
