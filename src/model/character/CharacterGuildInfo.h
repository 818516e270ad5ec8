// The guild shown with a player's name and figure.
#pragma once

#include "server/ServerConstants.h"

struct CharacterGuildInfo {
    CharacterGuildInfo() = default;
    explicit CharacterGuildInfo(const Message& record)
        : id(record.get(ServerConstants::GUILD_ID)),
          name(record.get(ServerConstants::GUILD_NAME)),
          initials(record.get(ServerConstants::GUILD_INITIALS)) {}

    // 0 for a player without a guild.
    int id = 0;
    std::string name, initials;
};
