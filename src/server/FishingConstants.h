// Fishing, its event and its shop.
#pragma once

#include "server/ServerConstants.h"

enum class FishingCommand : int { EVENT_STATS = 0, EVENT_LOOT_CHECK = 1, EVENT_LOOT_ITEMS = 2, ITEM_PURCHASE = 3 };

namespace ServerConstants {

// Fishing: gear, cast distance, state, catch and weight.
inline constexpr IntKey FISHING_ROD_ID = "fis0";
inline constexpr IntKey FISHING_BOBBER_ID = "fis1";
inline constexpr IntKey FISHING_BAIT_ID = "fis2";
inline constexpr IntKey FISHING_DISTANCE = "fis3";
inline constexpr IntKey FISHING_STATE = "fis4";
inline constexpr IntKey FISHING_ITEM_ID = "fis5";
inline constexpr IntKey FISHING_CHANCE_ID = "fis6";
inline constexpr BoolKey FISHING_SUCCESS = "fis7";
inline constexpr IntKey FISHING_WEIGHT = "fis8";

// The fishing event record of the character.
inline constexpr UnusedKey FISHING_EVENT_ID = "fise0";
inline constexpr IntKey FISHING_EVENT_LOOT_ID = "fise1";
inline constexpr ObjectKey FISHING_EVENT_DATA = "fise2";

}  // namespace ServerConstants
