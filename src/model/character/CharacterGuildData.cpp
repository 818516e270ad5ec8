#include "model/character/CharacterGuildData.h"

#include <algorithm>

#include "model/guild/GuildBook.h"

using namespace ServerConstants;

Ref<CharacterGuildData> CharacterGuildData::fromMessage(const Message& record) {
    return record.has(GUILD_ID) ? make<CharacterGuildData>(record) : nullptr;
}

CharacterGuildData::CharacterGuildData(const Message& record)
    : info(record),
      _members(CharacterData::listFromMessage<GuildMemberData>(record, GUILD_MEMBERS)),
      _perks(record.get(GUILD_PERKS)) {}

Ref<GuildMemberData> CharacterGuildData::getMember(int charID) const {
    const auto found = std::ranges::find(_members, charID, &GuildMemberData::charID);
    return found == _members.end() ? nullptr : *found;
}

GameModifiers CharacterGuildData::getPerkModifiers() const {
    GameModifiers all;
    for (int id = 0; id < int(_perks.size()); ++id) {
        const Ref<GuildPerkRef> perk = GuildBook::lookupPerk(id);
        if (!perk)
            continue;
        const auto rank = std::ranges::find(perk->ranks, _perks[id], &GuildPerkRankRef::id);
        if (rank != perk->ranks.end())
            std::ranges::copy(rank->modifiers, std::back_inserter(all));
    }
    return all;
}
