// The rules that all guilds share: ranks, permissions and the level curve.
#pragma once

#include <string>
#include <vector>

struct Guild {
    // The lower the number, the higher the rank.
    enum Rank : int { RANK_LEADER, RANK_OFFICER, RANK_MEMBER, RANK_RECRUIT, RANKS };
    // Positions in a rank's list of flags.
    enum Permission : int {
        PERMISSION_KICK,
        PERMISSION_INVITE,
        PERMISSION_APPLICATIONS,
        PERMISSION_PROMOTE,
        PERMISSION_DEMOTE,
        PERMISSION_PERMISSIONS,
        PERMISSION_HALL_COSMETICS,
        PERMISSION_PERK_UPGRADE,
        PERMISSION_MESSAGE
    };

    // The total experience at which `level` begins.
    static double getLevelExp(int level);
    static std::string getRankName(int rank);
    static std::string getRankColoredName(int rank);
    // False for an action that the list has no flag for.
    static bool hasPermission(int action, const std::vector<bool>& permissions);
};
