// The administration console.
#pragma once

#include "server/ServerConstants.h"

// Fixes the numbers of the administration console's requests, from players, characters and guilds
// to uploads and shutdown, and the key of its statistics switch. A number has meaning only
// together with its family, since 1 is LOGIN here and CUSTOMIZE among the character commands. The
// values are written out, so lines can move without renumbering anything.
enum class AdminCommand : int {
    LOGIN = 1,
    UPLOAD_XMLS = 2,
    CLEAR_XMLS = 3,
    GLOBAL_MESSAGE = 4,
    DISABLE_BATTLES = 5,
    DISABLE_DUNGEONS = 6,
    KICK_PLAYER_NAME = 7,
    BAN_PLAYER_NAME = 8,
    CHECK_INFO = 9,
    DISABLE_STATISTICS = 10,
    INFO_GENERAL = 11,
    INFO_SERVER = 12,
    UPDATE_THREAD_POOL = 13,
    CHARACTER_RENAME = 14,
    CHARACTER_SEARCH = 15,
    CHARACTER_INVENTORY = 16,
    CHARACTER_PAYMENTS = 17,
    CHARACTER_PURCHASES = 18,
    CHARACTER_ADJUST_ITEMS = 19,
    CHARACTER_PLATFORM_ENABLE = 20,
    CHARACTER_PLATFORM_DISABLE = 21,
    CHARACTER_PLATFORM_ADD = 22,
    GUILD_SEARCH = 23,
    UPLOAD_PROPERTIES = 24,
    GUILD_RENAME = 25,
    GUILD_REINITIALS = 26,
    INFO_EXCHANGE = 27,
    CHARACTER_OFFERWALLS = 28,
    UNBAN_PLAYER_NAME = 29,
    SHUTDOWN = 30
};

namespace ServerConstants {

// The administrator's statistics switch.
inline constexpr BoolKey STATISTICS_DISABLED = "sta0";

}  // namespace ServerConstants
