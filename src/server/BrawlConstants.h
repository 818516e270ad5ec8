// Brawl rooms.
#pragma once

#include "server/ServerConstants.h"

// Numbers the requests and messages of a brawl room, from its creation to the start of play, and
// names the fields that describe rooms, players and rules. The numbering begins at 0, so a zeroed
// command number reads as CREATE rather than as no command.
enum class BrawlCommand : int {
    CREATE = 0,
    JOIN = 1,
    LEAVE = 2,
    SEARCH = 3,
    START = 4,
    CHANGE = 5,
    MESSAGE = 6,
    READY = 7,
    KICK = 8,
    REMOVED = 9,
    ORDER = 10,
    BEGIN = 11,
    INVITE = 12,
    RULES = 13,
    REJOIN = 14
};

namespace ServerConstants {

// Brawls: rooms, tiers, difficulties, leader, players, readiness, time and rules.
inline constexpr UnusedKey BRAWLS = "bra0";
inline constexpr IntKey BRAWL_INDEX = "bra1";
inline constexpr IntKey BRAWL_ID = "bra2";
inline constexpr IntKey BRAWL_TIER_ID = "bra3";
inline constexpr IntKey BRAWL_TIER_DIFFICULTY_ID = "bra4";
inline constexpr IntKey BRAWL_LEADER = "bra5";
inline constexpr ObjectsKey BRAWL_PLAYERS = "bra6";  // also ints
inline constexpr BoolKey BRAWL_READY = "bra7";
inline constexpr LongKey BRAWL_MILLISECONDS = "bra8";
inline constexpr BoolKey BRAWL_RULES_PUBLIC = "bra9";
// The lower and the upper stat limit are separate ints, so a room's rules can carry both.
inline constexpr IntKey BRAWL_RULES_MIN_STATS = "bra10";
inline constexpr IntKey BRAWL_RULES_MAX_STATS = "bra11";
inline constexpr ObjectsKey BRAWL_ROOMS = "bra12";
inline constexpr BoolKey BRAWL_INVITED = "bra13";

}  // namespace ServerConstants
