// Guilds, from their founding to their end.
#include <algorithm>
#include <nlohmann/json.hpp>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Residents.h"
#include "localworld/game/Talk.h"
#include "localworld/rooms/TownRoom.h"

namespace world {

using namespace ServerConstants;

namespace {

Guild& guildOf(const Request& request) {
    if (!request.player().guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    return *request.player().guild;
}

// Refused unless the player's rank may do that.
Guild& allowed(const Request& request, Guild::Permission permission) {
    Guild& guild = guildOf(request);
    if (!guild.allows(request.player(), permission))
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
    return guild;
}

template <class Command>
void tellMembers(const GameServer& server, const Guild& guild, Command command, const Message& values) {
    for (const auto& [id, rank] : guild.ranks)
        GameServer::tell(*server.find(id), GUILD_DALC, command, values);
}

Message join(const GameServer& server, Guild& guild, Player& player, Guild::Rank rank) {
    if (player.guild)
        throw Refusal{ErrorCode::ALREADY_IN_A_GUILD};
    guild.applicants.erase(player.id());
    player.invitations.erase(guild.id());
    player.guild = &guild;
    tellMembers(server, guild, GuildCommand::PLAYER_ADDED, player.profile().put(GUILD_RANK, rank));
    guild.ranks[player.id()] = rank;
    return guild.membership(server, player);
}

void part(const GameServer& server, Guild& guild, Player& player) {
    guild.ranks.erase(player.id());
    player.guild = nullptr;
    tellMembers(server, guild, GuildCommand::PLAYER_REMOVED, idOf(player));
}

Message create(const Request& request) {
    GameServer& server = request.server;
    Player& player = request.player();
    if (player.guild)
        throw Refusal{ErrorCode::ALREADY_IN_A_GUILD};
    for (const auto& [id, guild] : server.guilds) {
        if (guild.values.get(GUILD_NAME) == request.get(GUILD_NAME))
            throw Refusal{ErrorCode::GUILD_NAME_IS_TAKEN};
        if (guild.values.get(GUILD_INITIALS) == request.get(GUILD_INITIALS))
            throw Refusal{ErrorCode::GUILD_INITIALS_ARE_TAKEN};
    }
    player.pay(request.get(CURRENCY_ID), request.get(CURRENCY_COST));
    Guild& guild = server.addGuild(request.get(GUILD_NAME), request.get(GUILD_INITIALS));
    Message answer = join(server, guild, player, Guild::LEADER);
    copyValues(player.values, answer, CHARACTER_GOLD, CHARACTER_CREDITS);
    return answer;
}

Message leave(const Request& request) {
    Guild& guild = guildOf(request);
    if (guild.ranks[request.player().id()] == Guild::LEADER)
        throw Refusal{guild.ranks.size() > 1 ? ErrorCode::GUILD_LEADER_CANNOT_LEAVE
                                             : ErrorCode::GUILD_LEADER_MUST_DISBAND};
    part(request.server, guild, request.player());
    return {};
}

Message disband(const Request& request) {
    Guild& guild = guildOf(request);
    if (guild.ranks[request.player().id()] != Guild::LEADER)
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
    tellMembers(request.server, guild, GuildCommand::CHANGE, {});
    for (const auto& [id, rank] : guild.ranks)
        request.server.find(id)->guild = nullptr;
    std::erase_if(request.server.towns, [&](const auto& town) { return town.first.second == guild.id(); });
    request.server.guilds.erase(guild.id());
    return {};
}

Message details(const Request& request) {
    return guildOf(request).details();
}

Message loadChat(const Request& request) {
    return Message().put(CHAT_LIST, guildOf(request).chat);
}

Message say(const Request& request) {
    sayToGuild(request.server, request.player(), request.get(CHAT_MESSAGE));
    return {};
}

Message invite(const Request& request) {
    const Guild& guild = allowed(request, Guild::INVITE);
    Player& other = request.server.named(request);
    if (other.guild)
        throw Refusal{ErrorCode::PLAYER_ALREADY_IN_A_GUILD};
    if (!other.invitations.insert(guild.id()).second)
        throw Refusal{ErrorCode::GUILD_ALREADY_INVITED};
    const nlohmann::json record{{GUILD_ID.text(), guild.id()},
                                {GUILD_NAME.text(), guild.values.get(GUILD_NAME)},
                                {GUILD_INITIALS.text(), guild.values.get(GUILD_INITIALS)}};
    notify(other, Notification::GUILD_INVITE, request.player(),
           record.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace));
    return {};
}

Guild& named(const Request& request) {
    const auto found = request.server.guilds.find(request.get(GUILD_ID));
    if (found == request.server.guilds.end())
        throw Refusal{ErrorCode::GUILD_DOESNT_EXIST};
    return found->second;
}

Message acceptInvitation(const Request& request) {
    Guild& guild = named(request);
    if (!request.player().invitations.count(guild.id()))
        throw Refusal{ErrorCode::GUILD_HASNT_INVITED};
    return join(request.server, guild, request.player(), Guild::RECRUIT);
}

Message declineInvitation(const Request& request) {
    request.player().invitations.erase(request.get(GUILD_ID));
    return Message().put(GUILD_ID, request.get(GUILD_ID));
}

Message declineInvitations(const Request& request) {
    request.player().invitations.clear();
    return {};
}

Message entry(const Guild& guild) {
    Message entry;
    copyValues(guild.values, entry, GUILD_ID, GUILD_NAME, GUILD_INITIALS, GUILD_LEVEL);
    return entry.put(GUILD_MEMBERS.as<int>(), int(guild.ranks.size()));
}

Message invitations(const Request& request) {
    Messages list;
    for (int id : request.player().invitations)
        if (const auto guild = request.server.guilds.find(id); guild != request.server.guilds.end())
            list.push_back(entry(guild->second));
    return Message().put(GUILD_LIST, std::move(list));
}

Message list(const Request& request) {
    Messages list;
    for (const auto& [id, guild] : request.server.guilds)
        if (guild.values.get(GUILD_NAME).find(request.get(GUILD_NAME)) != std::string::npos)
            list.push_back(entry(guild));
    return Message().put(GUILD_LIST, std::move(list));
}

// The world's own guilds take everybody.
Message apply(const Request& request) {
    Guild& guild = named(request);
    Player& player = request.player();
    if (!guild.applicants.insert(player.id()).second)
        throw Refusal{ErrorCode::GUILD_ALREADY_APPLIED};
    const bool open = std::ranges::all_of(
        guild.ranks, [&](const auto& member) { return request.server.find(member.first)->resident; });
    if (open)
        GameServer::tell(player, GUILD_DALC, GuildCommand::CHANGE, join(request.server, guild, player, Guild::RECRUIT));
    return {};
}

Message acceptApplication(const Request& request) {
    Guild& guild = allowed(request, Guild::APPLICATIONS);
    Player& other = request.server.named(request);
    if (!guild.applicants.count(other.id()))
        throw Refusal{ErrorCode::GUILD_HASNT_APPLIED};
    GameServer::tell(other, GUILD_DALC, GuildCommand::CHANGE, join(request.server, guild, other, Guild::RECRUIT));
    return {};
}

Message declineApplication(const Request& request) {
    allowed(request, Guild::APPLICATIONS).applicants.erase(request.get(CHARACTER_ID));
    return {};
}

Message declineApplications(const Request& request) {
    allowed(request, Guild::APPLICATIONS).applicants.clear();
    return {};
}

Message applications(const Request& request) {
    Messages users;
    for (int id : guildOf(request).applicants)
        users.push_back(request.server.find(id)->profile());
    return Message().put(USERS, std::move(users));
}

Message kick(const Request& request) {
    Guild& guild = allowed(request, Guild::KICK);
    Player& other = request.server.named(request);
    if (&other == &request.player())
        throw Refusal{ErrorCode::CANNOT_GUILD_KICK_SELF};
    if (other.guild != &guild)
        throw Refusal{ErrorCode::NOT_IN_SAME_GUILD};
    part(request.server, guild, other);
    GameServer::tell(other, GUILD_DALC, GuildCommand::CHANGE);
    return {};
}

void setRank(const GameServer& server, Guild& guild, const Player& player, int rank) {
    guild.ranks[player.id()] = rank;
    tellMembers(server, guild, GuildCommand::UPDATE_RANK,
                idOf(player).put(GUILD_RANK, rank).put(GUILD_PERMISSIONS, guild.permissions(rank)));
}

Message moveRank(const Request& request, Guild::Permission permission, int by) {
    Guild& guild = allowed(request, permission);
    const Player& other = request.server.named(request);
    if (other.guild != &guild)
        throw Refusal{ErrorCode::NOT_IN_SAME_GUILD};
    const int rank = guild.ranks[other.id()] + by;
    if (rank <= guild.ranks[request.player().id()] || rank >= Guild::RANKS)
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
    setRank(request.server, guild, other, rank);
    return {};
}

Message promote(const Request& request) {
    return moveRank(request, Guild::PROMOTE, -1);
}

Message demote(const Request& request) {
    return moveRank(request, Guild::DEMOTE, 1);
}

Message mutiny(const Request& request) {
    Guild& guild = guildOf(request);
    for (const auto& [id, rank] : std::map(guild.ranks))
        if (rank == Guild::LEADER)
            setRank(request.server, guild, *request.server.find(id), Guild::OFFICER);
    setRank(request.server, guild, request.player(), Guild::LEADER);
    return {};
}

Message getPermissions(const Request& request) {
    Messages ranks;
    for (const std::vector<bool>& permissions : guildOf(request).rankPermissions)
        ranks.push_back(Message().put(GUILD_RANK_PERMISSIONS, permissions));
    return Message().put(GUILD_PERMISSIONS.as<Messages>(), std::move(ranks));
}

Message savePermissions(const Request& request) {
    Guild& guild = allowed(request, Guild::PERMISSIONS);
    const Messages& ranks = request.get(GUILD_PERMISSIONS.as<Messages>());
    for (int rank = 0; rank < std::min(int(ranks.size()), int(Guild::RANKS)); rank++) {
        guild.rankPermissions[rank] = ranks[rank].get(GUILD_RANK_PERMISSIONS);
        guild.rankPermissions[rank].resize(Guild::PERMISSION_COUNT);
    }
    for (const auto& [id, rank] : guild.ranks)
        GameServer::tell(*request.server.find(id), GUILD_DALC, GuildCommand::UPDATE_PERMISSIONS,
                         Message().put(GUILD_PERMISSIONS, guild.permissions(rank)));
    return {};
}

Message contribution(const Request& request) {
    Messages members;
    for (const auto& [id, rank] : guildOf(request).ranks)
        members.push_back(idOf(*request.server.find(id))
                              .put(CHARACTER_NAME, request.server.find(id)->name())
                              .put(GUILD_ID, guildOf(request).id())
                              .put(GUILD_EXP, 0));
    return Message().put(GUILD_MEMBERS, std::move(members));
}

Message decorate(const Request& request) {
    Guild& guild = allowed(request, Guild::HALL);
    copyValues(request.message, guild.values, GUILD_HALL_COSMETICS);
    TownRoom::updateHall(request.server, guild, request.player());
    return {};
}

Message furnish(const Request& request) {
    static constexpr IntKey PLACES[] = {GUILD_HALL_THRONE, GUILD_HALL_LEFT_ROOM, GUILD_HALL_RIGHT_ROOM};
    Guild& guild = allowed(request, Guild::HALL);
    const int place = request.get(ITEM_TYPE) - 1;
    if (place < 0 || place >= int(std::size(PLACES)))
        throw Refusal{ErrorCode::INVALID_ITEM};
    guild.values.put(PLACES[place], request.get(ITEM_ID));
    TownRoom::updateHall(request.server, guild, request.player());
    return guild.details();
}

Message upgradePerk(const Request& request) {
    Guild& guild = allowed(request, Guild::PERKS);
    std::vector<int> perks = guild.values.get(GUILD_PERKS);
    const int perk = request.get(GUILD_PERK_ID);
    if (perk < 0 || perk >= int(perks.size()))
        throw Refusal{ErrorCode::INVALID_ITEM};
    perks[perk]++;
    guild.values.put(GUILD_PERKS, perks);
    tellMembers(request.server, guild, GuildCommand::UPDATE_PERKS, Message().put(GUILD_PERKS, perks));
    return guild.details();
}

Message saveMessage(const Request& request) {
    Guild& guild = allowed(request, Guild::MESSAGE);
    guild.values.put(GUILD_MESSAGE, request.get(GUILD_MESSAGE));
    return Message().put(GUILD_MESSAGE, request.get(GUILD_MESSAGE));
}

constexpr Command COMMANDS[] = {
    {GuildCommand::CREATE, create},
    {GuildCommand::LEAVE, leave},
    {GuildCommand::DISBAND, disband},
    {GuildCommand::LOAD_DATA, details},
    {GuildCommand::CHAT_LOAD, loadChat},
    {GuildCommand::CHAT_MESSAGE, say, Command::HEARD},
    {GuildCommand::INVITE_SEND, invite},
    {GuildCommand::INVITE_ACCEPT, acceptInvitation},
    {GuildCommand::INVITE_DECLINE, declineInvitation},
    {GuildCommand::INVITE_DECLINE_ALL, declineInvitations},
    {GuildCommand::INVITES_LOAD, invitations},
    {GuildCommand::APPLICATION_SEND, apply},
    {GuildCommand::APPLICATION_ACCEPT, acceptApplication},
    {GuildCommand::APPLICATION_DECLINE, declineApplication},
    {GuildCommand::APPLICATION_DECLINE_ALL, declineApplications},
    {GuildCommand::APPLICATIONS_LOAD, applications},
    {GuildCommand::LOAD_SHOP, details},
    {GuildCommand::KICK, kick},
    {GuildCommand::PROMOTE, promote},
    {GuildCommand::DEMOTE, demote},
    {GuildCommand::GET_PERMISSIONS, getPermissions},
    {GuildCommand::SAVE_PERMISSIONS, savePermissions},
    {GuildCommand::LIST, list},
    {GuildCommand::MUTINY, mutiny},
    {GuildCommand::CONTRIBUTION, contribution},
    {GuildCommand::UPDATE_HALL_COSMETICS, decorate},
    {GuildCommand::UPDATE_HALL_ITEM_TYPE, furnish},
    {GuildCommand::PERK_UPGRADE, upgradePerk},
    {GuildCommand::SAVE_MESSAGE, saveMessage},
};

}  // namespace

Commands guildCommands() {
    return COMMANDS;
}

}  // namespace world
