/*
 * Turns the id and type of a teammate into a profile or a familiar, and takes name, stats and
 * figure from whichever is found. If neither is found, these come back empty or null. Two
 * functions build whole teams on top of this: one ranks the candidates for the rules, the other
 * filters a saved team by how many copies of each member are allowed.
 */
#include "model/team/TeammateData.h"

#include <algorithm>

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/familiar/FamiliarBook.h"
#include "model/team/TeamRules.h"
#include "model/utility/Saturated.h"
#include "server/ServerConstants.h"
#include "ui/character/CharacterDisplay.h"

namespace {

// How many copies of a lent familiar are restored from a saved team.
constexpr int LENT_COPIES = 2;

// How often a teammate may stand in one team.
int copiesAllowed(const TeammateData& mate, const TeamRules& rules) {
    if (const Ref<FamiliarRef> familiar = mate.familiarRef()) {
        // Added familiars are checked first, so they may come along even if the rules allow no
        // familiars or the player owns none.
        if (rules.hasFamiliarAdded(mate.id))
            return LENT_COPIES;
        // The number owned is the limit: a player with three copies can place the familiar three
        // times.
        return rules.allowFamiliars ? me().getItemQty(*familiar) : 0;
    }
    // Somebody who is no longer a contact has no profile here and is refused, whatever the rules
    // allow.
    if (!mate.characterData())
        return 0;
    const bool guildmate = me().guildData() && me().guildData()->getMember(mate.id);
    // The condition becomes 1 or 0, so a player can stand in a team once at most.
    return mate.id == me().id() || (rules.allowGuildmates && guildmate) ||
           (rules.allowFriends && me().friends.get(mate.id));
}

}  // namespace

TeammateData::TeammateData(const Message& message)
    : TeammateData(message.get(ServerConstants::TEAMMATE_ID), message.get(ServerConstants::TEAMMATE_TYPE)) {}

void TeammateData::toMessage(Message& message) const {
    message.put(ServerConstants::TEAMMATE_ID, id).put(ServerConstants::TEAMMATE_TYPE, type);
}

TeammateData TeammateData::own() {
    return {me().id(), TYPE_PLAYER};
}

Ref<CharacterData> TeammateData::characterData() const {
    if (type != TYPE_PLAYER)
        return nullptr;
    // The player's own profile is taken directly, without a search among the contacts.
    if (id == me().id())
        return me().data;
    const Ref<UserData> contact = me().getContact(id);
    return contact ? contact->characterData() : nullptr;
}

Ref<FamiliarRef> TeammateData::familiarRef() const {
    return type == TYPE_FAMILIAR ? FamiliarBook::lookup(id) : nullptr;
}

bool TeammateData::resolves() const {
    return characterData() || familiarRef();
}

std::string TeammateData::name() const {
    if (const Ref<CharacterData> player = characterData())
        return player->parsedName();
    const Ref<FamiliarRef> familiar = familiarRef();
    return familiar ? familiar->coloredName() : "";
}

CharacterStats TeammateData::stats() const {
    if (const Ref<CharacterData> player = characterData())
        return player->getTotalStats();
    const Ref<FamiliarRef> familiar = familiarRef();
    // A familiar's stats are worked out from the player's own total, so they change along with it.
    return familiar ? familiar->getStats(me().getTotalStats().total()) : CharacterStats();
}

CharacterStats TeammateData::stats(const TeamRules& rules) const {
    const CharacterStats raw = stats();
    if (const Ref<FamiliarRef> familiar = familiarRef()) {
        // Familiars get the multiplier and skip the stat balance; for players it is the other way
        // round.
        const double mult = rules.getFamiliarMult(*familiar);
        return {Util::saturated(raw.power * mult), Util::saturated(raw.stamina * mult),
                Util::saturated(raw.agility * mult)};
    }
    return rules.statBalance ? me().getStatBalance(raw) : raw;
}

Ref<Asset> TeammateData::getAsset(double scale) const {
    if (const Ref<CharacterData> player = characterData())
        return player->toCharacterDisplay(scale);
    const Ref<FamiliarRef> familiar = familiarRef();
    return familiar ? familiar->getDisplayAsset(true, scale) : nullptr;
}

Teammates getAutoAssignedTeam(const TeamRules& rules) {
    const TeammateData player = TeammateData::own();
    Teammates team = me().getTeammates(rules);
    // Candidates without a profile or familiar have no real stats to rank, so they go before the
    // sort.
    std::erase_if(team, std::not_fn(&TeammateData::resolves));
    team.push_back(player);
    // Sorts by total, highest first, and by stamina where totals are equal. If both are equal, the
    // earlier order is kept.
    std::ranges::stable_sort(team, std::greater(), [](const TeammateData& mate) {
        const CharacterStats stats = mate.stats();
        return std::pair(stats.total(), stats.stamina);
    });
    // The team is not empty, as the player was just added, so the clamp has a valid range. With
    // three members, 5 slots keep all three and 0 slots still keep one.
    team.erase(team.begin() + std::clamp(rules.slots, 1, int(team.size())), team.end());
    // If the cut removed the player, the weakest member left makes room: with 3 slots and the
    // player ranked fifth, the third member is replaced.
    if (std::ranges::find(team, player) == team.end())
        team.back() = player;
    return team;
}

Teammates getAllowedTeammates(const Teammates& saved, const TeamRules& rules) {
    Teammates team;
    // Both checks look at the members accepted so far. Of three copies with two allowed, the third
    // is skipped, and it uses up no slot, so later members move up.
    for (const TeammateData& mate : saved)
        if (int(team.size()) < rules.slots && std::ranges::count(team, mate) < copiesAllowed(mate, rules))
            team.push_back(mate);
    return team;
}
