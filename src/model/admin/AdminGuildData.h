// A guild, as the administrators' search returns it.
#pragma once

#include "model/admin/AccountHistory.h"
#include "model/character/CharacterGuildData.h"

struct AdminGuildData : CharacterGuildInfo {
    explicit AdminGuildData(const Message& record);

    int getMemberLimit() const;

    int level;
    std::int64_t exp;
    int points;
    // What the guild's perks give at their present ranks.
    GameModifiers perkModifiers;
    // By rank; within a rank the most recently active first.
    std::vector<Ref<GuildMemberData>> members;
    RecordDate createDate, loginDate;
};
