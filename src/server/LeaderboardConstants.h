// Rankings.
#pragma once

#include "server/ServerConstants.h"

// Numbers the two ranking requests and names the fields of a ranking, whose entries travel as
// objects in one list.
enum class LeaderboardCommand : int { GET_LIST = 1, GET_EVENT = 2 };

namespace ServerConstants {

// Leaderboards.
inline constexpr IntKey LEADERBOARD_ID = "lea0";
inline constexpr IntKey LEADERBOARD_TYPE = "lea1";
inline constexpr IntKey LEADERBOARD_RANK = "lea2";
inline constexpr IntKey LEADERBOARD_VALUE = "lea3";
inline constexpr ObjectsKey LEADERBOARD_LIST = "lea4";
inline constexpr IntKey LEADERBOARD_DATA_ID = "lea5";
// An int like LEADERBOARD_TYPE but a field of its own; swapping the two would still compile.
inline constexpr IntKey LEADERBOARD_DATA_TYPE = "lea6";
inline constexpr StringKey LEADERBOARD_DATA_NAME = "lea7";

}  // namespace ServerConstants
