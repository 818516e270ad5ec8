// One guild of a search result, or of the list of invitations.
#pragma once

#include "model/character/CharacterGuildInfo.h"
#include "server/GuildConstants.h"

struct GuildInfo : CharacterGuildInfo {
    static std::vector<GuildInfo> listFromMessage(const Message& reply) {
        const Messages& list = reply.get(ServerConstants::GUILD_LIST);
        return std::vector<GuildInfo>(list.begin(), list.end());
    }

    explicit GuildInfo(const Message& entry)
        : CharacterGuildInfo(entry),
          members(entry.get(ServerConstants::GUILD_MEMBERS.as<int>())),
          level(entry.get(ServerConstants::GUILD_LEVEL)) {}

    int members, level;
};
