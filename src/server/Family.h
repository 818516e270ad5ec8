// The numbers under which client and game server know their requests and pushes.
#pragma once

// The request families. A command number means something only within its family.
enum Family : int {
    GAME_DALC = 0,
    CHARACTER_DALC = 1,
    ADMIN_DALC = 2,
    FRIEND_DALC = 3,
    USER_DALC = 4,
    PVP_DALC = 5,
    LEADERBOARD_DALC = 6,
    MERCHANT_DALC = 7,
    CHAT_DALC = 8,
    GUILD_DALC = 9,
    BATTLE_DALC = 10,
    RIFT_DALC = 11,
    GAUNTLET_DALC = 12,
    GVG_DALC = 13,
    INVASION_DALC = 14,
    BRAWL_DALC = 15,
    FISHING_DALC = 16,
    GVE_DALC = 17
};
constexpr int FAMILY_COUNT = 18;
