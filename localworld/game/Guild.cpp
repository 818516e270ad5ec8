#include "localworld/game/Guild.h"

#include "localworld/game/GameServer.h"
#include "localworld/game/Sayings.h"
#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"

namespace world {

using namespace ServerConstants;

Guild::Guild(int id, const std::string& name, const std::string& initials) {
    // Both lists are read by id.
    constexpr int PERK_COUNT = 4, COSMETIC_TYPES = 5;
    values.put(GUILD_ID, id)
        .put(GUILD_NAME, name)
        .put(GUILD_INITIALS, initials)
        .put(GUILD_LEVEL, 1)
        .put(GUILD_EXP, 0)
        .put(GUILD_POINTS, 100)
        .put(GUILD_PERKS, std::vector<int>(PERK_COUNT))
        .put(GUILD_MESSAGE, "")
        .put(CHARACTER_INVENTORY, {})
        .put(GUILD_HALL_COSMETICS, std::vector<int>(COSMETIC_TYPES))
        .put(GUILD_HALL_THRONE, 0)
        .put(GUILD_HALL_LEFT_ROOM, 0)
        .put(GUILD_HALL_RIGHT_ROOM, 0);
    for (int rank = LEADER; rank < RANKS; rank++)
        rankPermissions[rank].assign(PERMISSION_COUNT, rank <= OFFICER);
}

int Guild::id() const {
    return values.get(GUILD_ID);
}

bool Guild::allows(const Player& player, Permission permission) const {
    const auto member = ranks.find(player.id());
    return member != ranks.end() && rankPermissions[member->second][permission];
}

Message Guild::details(const Player& reader) const {
    Message details = hall();
    copyValues(values, details, GUILD_LEVEL, GUILD_EXP, GUILD_POINTS, CHARACTER_INVENTORY);
    return details.put(GUILD_MESSAGE, heardBy(reader, values.get(GUILD_MESSAGE)));
}

void Guild::add(const GameServer& server, const Player& player, Rank rank) {
    for (const auto& [id, other] : ranks)
        GameServer::tell(*server.find(id), GUILD_DALC, GuildCommand::PLAYER_ADDED,
                         player.profile().put(GUILD_RANK, rank));
    ranks[player.id()] = rank;
}

void Guild::store(const Item& item) {
    Messages stacks = values.get(CHARACTER_INVENTORY);
    stacks.push_back(toMessage(item));
    values.put(CHARACTER_INVENTORY, std::move(stacks));
}

bool Guild::owns(const Item& item) const {
    return std::ranges::any_of(values.get(CHARACTER_INVENTORY),
                               [&](const Message& stack) { return Item(stack).is(item); });
}

pugi::xml_node Guild::perkRank(const Rules& rules, int perk, int rank) {
    return Rules::child(Rules::child(rules.book("GuildBook").child("perks"), "perk", perk), "rank", rank);
}

std::vector<pugi::xml_node> Guild::perks(const Rules& rules) const {
    std::vector<pugi::xml_node> rows;
    int perk = 0;
    for (const int rank : values.get(GUILD_PERKS))
        rows.push_back(perkRank(rules, perk++, rank));
    return rows;
}

Message Guild::hall() const {
    Message hall;
    copyValues(values, hall, GUILD_ID, GUILD_HALL_COSMETICS, GUILD_HALL_THRONE, GUILD_HALL_LEFT_ROOM,
               GUILD_HALL_RIGHT_ROOM);
    return hall;
}

Message Guild::membership(const GameServer& server, const Player& player) const {
    Messages members;
    for (const auto& [id, rank] : ranks)
        members.push_back(server.find(id)->profile().put(GUILD_RANK, rank));
    const int rank = ranks.at(player.id());
    Message all;
    copyValues(values, all, GUILD_ID, GUILD_NAME, GUILD_INITIALS, GUILD_PERKS);
    return all.put(GUILD_RANK, rank).put(GUILD_PERMISSIONS, rankPermissions[rank]).put(GUILD_MEMBERS, members);
}

}  // namespace world
