// The player's own membership in a guild: with whom, as what, and what it is good for.
#pragma once

#include "model/user/UserData.h"

class GuildMemberData : public UserData {
public:
    explicit GuildMemberData(const Message& message)
        : UserData(message),
          rank(message.get(ServerConstants::GUILD_RANK)) {}

    // The lower the higher: 0 leads the guild.
    int rank;
};

class CharacterGuildData : public EventDispatcher {
public:
    // Nothing for a player without a guild.
    static Ref<CharacterGuildData> fromMessage(const Message& record);

    explicit CharacterGuildData(const Message& record);

    const CharacterGuildInfo info;
    const std::vector<Ref<GuildMemberData>>& members() const { return _members; }
    // Nothing for somebody else.
    Ref<GuildMemberData> getMember(int charID) const;
    // What the guild's perks give to its members.
    GameModifiers getPerkModifiers() const;

private:
    std::vector<Ref<GuildMemberData>> _members;
    // The rank of each perk, by its id.
    std::vector<int> _perks;
};
