/*
 * Holds the player's own guild membership, read from one record and changed piece by piece
 * afterwards. Setting the rank, permissions or perks stores the value before sending the event, so
 * listeners already read the new state. Changes to the members or the chat send no event from
 * here. The chat starts out unset: setMessages() opens it, and until then addMessage() drops its
 * lines.
 */
#include "model/character/CharacterGuildData.h"

#include <algorithm>

#include "events/character/CharacterEvent.h"
#include "model/guild/GuildBook.h"
#include "model/utility/Append.h"
#include "model/variable/VariableBook.h"
#include "server/GuildConstants.h"

using namespace ServerConstants;

GuildMemberData::GuildMemberData(const Message& message) : UserData(message), rank(message.get(GUILD_RANK)) {}

Ref<CharacterGuildData> CharacterGuildData::fromMessage(const Message& record) {
    return record.has(GUILD_ID) ? make<CharacterGuildData>(record) : nullptr;
}

CharacterGuildData::CharacterGuildData(const Message& record)
    : info(record),
      _members(CharacterData::listFromMessage<GuildMemberData>(record, GUILD_MEMBERS)),
      _rank(record.get(GUILD_RANK)),
      _permissions(record.get(GUILD_PERMISSIONS)),
      _perks(record.get(GUILD_PERKS)) {}

Ref<GuildMemberData> CharacterGuildData::getMember(int charID) const {
    const auto found = std::ranges::find(_members, charID, &GuildMemberData::charID);
    return found == _members.end() ? nullptr : *found;
}

void CharacterGuildData::addMember(const Ref<GuildMemberData>& member) {
    // The member must not be null, since its id is read to look for a duplicate.
    if (!getMember(member->charID))
        _members.push_back(member);
}

void CharacterGuildData::removeMember(int charID) {
    // For an unknown id getMember() returns null, which equals no entry, so the list stays as it
    // is.
    std::erase(_members, getMember(charID));
}

void CharacterGuildData::setRank(int rank) {
    _rank = rank;
    dispatchEvent(CharacterEvent::GUILD_RANK_CHANGE);
}

bool CharacterGuildData::hasPermission(int action) const {
    // The leader passes whatever the stored permissions say, so setRank() alone can change the
    // answer.
    return _rank == Guild::RANK_LEADER || Guild::hasPermission(action, _permissions);
}

void CharacterGuildData::setPermissions(const std::vector<bool>& permissions) {
    _permissions = permissions;
    dispatchEvent(CharacterEvent::GUILD_PERMISSIONS_CHANGE);
}

double CharacterGuildData::getMutinyMilliseconds() const {
    switch (_rank) {
        case Guild::RANK_OFFICER:
            return VariableBook::guildMutinyOfficerMilliseconds();
        case Guild::RANK_MEMBER:
            return VariableBook::guildMutinyMemberMilliseconds();
        case Guild::RANK_RECRUIT:
            return VariableBook::guildMutinyRecruitMilliseconds();
        default:
            return 0;
    }
}

void CharacterGuildData::setMessages(const std::vector<ChatData>& messages) {
    // Even an empty history creates the list, which marks it as loaded and lets addMessage() keep
    // later lines.
    if (!_messages)
        _messages.emplace();
    for (const ChatData& message : messages)
        addMessage(message);
}

void CharacterGuildData::addMessage(const ChatData& message) {
    if (_messages)
        keepLine(*_messages, message, VariableBook::guildChatMessageLimit());
}

void CharacterGuildData::setPerks(const std::vector<int>& perks) {
    _perks = perks;
    dispatchEvent(CharacterEvent::GUILD_PERKS_CHANGE);
}

GameModifiers CharacterGuildData::getPerkModifiers() const {
    GameModifiers all;
    for (int id = 0; id < int(_perks.size()); ++id) {
        const Ref<GuildPerkRef> perk = GuildBook::lookupPerk(id);
        // The index is the perk's id and the value its rank: perks {0, 2} ask perk 1 for rank 2.
        // An id without a perk, or a rank for which getPerkRank() returns null, adds nothing.
        if (const GuildPerkRankRef* rank = perk ? perk->getPerkRank(_perks[id]) : nullptr)
            Util::append(all, rank->modifiers);
    }
    return all;
}
