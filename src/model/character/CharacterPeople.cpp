// The character's friends, guild and possible teammates.

#include <algorithm>

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/character/Inventory.h"
#include "model/game/GameModifierTypes.h"
#include "model/team/Teams.h"
#include "model/variable/VariableBook.h"

bool Character::hasFriends() const {
    return !friends.all().empty();
}

// The guild's info is copied into the character's data too, and a null guild resets it to an empty
// one. Both are set before the event, so listeners see them agree.
void Character::setGuildData(const Ref<CharacterGuildData>& guildData) {
    _guildData = guildData;
    data->guildInfo = guildData ? guildData->info : CharacterGuildInfo();
    tell(CharacterEvent::GUILD_CHANGE);
}

int Character::getGuildMemberLimit() const {
    // Without a guild the bonus is not counted and the plain limit is returned.
    const double more = hasGuild() ? getGameModifierValueTotal(GameModifier::TYPE_GUILD_MEMBERS) : 0;
    return VariableBook::guildMemberLimit() + int(roundHalfUp(more));
}

Ref<UserData> Character::getContact(int charID) const {
    if (const Ref<UserData> contact = friends.get(charID))
        return contact;
    return _guildData ? _guildData->getMember(charID) : nullptr;
}

void Character::setPlayerOnline(int charID, bool online) {
    if (const Ref<UserData> contact = friends.get(charID)) {
        contact->setOnline(online);
        tell(CharacterEvent::FRIEND_CHANGE);
    }
    // Not an else: a player can be both friend and guild member, and each list has its own event.
    if (const Ref<GuildMemberData> member = _guildData ? _guildData->getMember(charID) : nullptr) {
        member->setOnline(online);
        tell(CharacterEvent::GUILD_MEMBER_CHANGE);
    }
}

Teammates Character::getTeammates(const TeamRules& rules) const {
    Teammates mates;
    const auto addPlayer = [&](const Ref<UserData>& player) {
        const TeammateData mate(player->charID, TeammateData::TYPE_PLAYER);
        // Leaves out the character itself, and a guildmate who was already added as a friend.
        if (player->charID != id() && std::ranges::find(mates, mate) == mates.end())
            mates.push_back(mate);
    };
    if (rules.allowFriends)
        std::ranges::for_each(friends.all(), addPlayer);
    if (rules.allowGuildmates && _guildData)
        std::ranges::for_each(_guildData->members(), addPlayer);
    // A stack gives one entry per copy, but no more than there are slots: 5 copies and 3 slots
    // give 3. The inner max keeps the upper bound from falling below 0, which std::clamp requires.
    if (rules.allowFamiliars)
        for (const ItemData& stack : inventory->getItemsByType(ItemRef::ITEM_TYPE_FAMILIAR))
            mates.insert(mates.end(), std::clamp(stack.qty, 0, std::max(0, rules.slots)),
                         {stack.itemRef->id, TeammateData::TYPE_FAMILIAR});
    // These join even if they are not owned or familiars are not allowed.
    for (int familiar : rules.familiarsAdded)
        mates.emplace_back(familiar, TeammateData::TYPE_FAMILIAR);
    return mates;
}
