// The player's own guild membership: members, rank, permissions and perks.
#pragma once

#include "model/chat/ChatData.h"
#include "model/guild/Guild.h"
#include "model/user/UserData.h"

class GuildMemberData : public UserData {
public:
    explicit GuildMemberData(const Message& message);

    // 0 is the leader; greater numbers are lower ranks.
    int rank;
};

// Sends the CharacterEvents GUILD_RANK_CHANGE, GUILD_PERMISSIONS_CHANGE and GUILD_PERKS_CHANGE.
class CharacterGuildData : public EventDispatcher {
public:
    // Returns null for a player without a guild.
    static Ref<CharacterGuildData> fromMessage(const Message& record);

    explicit CharacterGuildData(const Message& record);

    const CharacterGuildInfo info;
    const std::vector<Ref<GuildMemberData>>& members() const { return _members; }
    // Returns null if the character is not a member.
    Ref<GuildMemberData> getMember(int charID) const;
    // Ignores a member who is listed already.
    void addMember(const Ref<GuildMemberData>& member);
    void removeMember(int charID);

    // The player's own rank, a Guild::Rank.
    int rank() const { return _rank; }
    void setRank(int rank);
    // Takes a Guild::Permission. The leader has them all.
    bool hasPermission(int action) const;
    void setPermissions(const std::vector<bool>& permissions);
    // How long the leader must have been away before the player may mutiny; 0 for never.
    double getMutinyMilliseconds() const;

    // The guild chat, the oldest line first; std::nullopt until its history has been loaded.
    const std::optional<std::vector<ChatData>>& messages() const { return _messages; }
    // Appends loaded lines to those that are kept.
    void setMessages(const std::vector<ChatData>& messages);
    // Does nothing before the history has been loaded.
    void addMessage(const ChatData& message);

    // The rank of each perk, by its id.
    const std::vector<int>& perks() const { return _perks; }
    // Returns 0 for an unknown perk.
    int getPerkRank(int perk) const { return std::size_t(perk) < _perks.size() ? _perks[perk] : 0; }
    void setPerks(const std::vector<int>& perks);
    // What the guild's perks give to its members.
    GameModifiers getPerkModifiers() const;

private:
    std::vector<Ref<GuildMemberData>> _members;
    int _rank;
    std::vector<bool> _permissions;
    std::optional<std::vector<ChatData>> _messages;
    std::vector<int> _perks;
};
