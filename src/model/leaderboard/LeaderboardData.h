// One row of any ranking: a player or a guild, with its rank and the value it is ranked by.
#pragma once

#include <string>
#include <vector>

#include "model/character/CharacterData.h"

struct LeaderboardData {
    enum Type { TYPE_PLAYER, TYPE_GUILD };

    explicit LeaderboardData(const Message& row);
    // In the server's order, rows without a profile included.
    static std::vector<LeaderboardData> listFromMessage(const Message& message);

    // Whether it is the player's own row, or that of the player's guild.
    bool isMine() const;
    // The name after the guild's initials, as HTML.
    std::string parsedName() const;

    // The id of the character or the guild.
    int id;
    int type;
    std::string name, guildInitials;
    int rank, value;
    // The player's profile; null if the row carries none.
    Ref<CharacterData> data;
};

using LeaderboardDatas = std::vector<LeaderboardData>;
