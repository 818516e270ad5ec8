// The town, the guild hall and the fishing place.
#pragma once

#include "server/ServerConstants.h"

namespace ServerConstants {

// Town rooms: room id, players, tiles, speed, transition and facing.
inline constexpr IntKey INSTANCE_ID = "ins0";
inline constexpr ObjectsKey INSTANCE_PLAYERS = "ins1";
inline constexpr IntKey INSTANCE_TILE_ID = "ins2";
inline constexpr RealKey INSTANCE_SPEED_MULT = "ins3";
inline constexpr BoolKey INSTANCE_TRANSITION = "ins4";
inline constexpr BoolKey INSTANCE_FLIPPED = "ins5";

}  // namespace ServerConstants
