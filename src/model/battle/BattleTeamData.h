// The pool of one side of a battle: how many combatants it still has, and how many it had.
#pragma once

#include <optional>

#include "server/BattleConstants.h"

struct BattleTeamData {
    // Empty for a record that names no side.
    static std::optional<BattleTeamData> fromMessage(const Message& record) {
        if (!record.has(ServerConstants::BATTLE_TEAM_ATTACKER))
            return {};
        return BattleTeamData{record.get(ServerConstants::BATTLE_TEAM_ATTACKER),
                              record.get(ServerConstants::BATTLE_TEAM_POOL_CURRENT),
                              record.get(ServerConstants::BATTLE_TEAM_POOL_TOTAL)};
    }

    bool attacker;
    int poolCurrent, poolTotal;
};
