// Guilds, from their founding to their end.
#include <algorithm>
#include <nlohmann/json.hpp>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/GuildGrowth.h"
#include "localworld/game/Residents.h"
#include "localworld/game/Sayings.h"
#include "localworld/game/Talk.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/text/Utf.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/GuildConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Most commands below start here or in allowed, so a player without a guild is refused before
// anything changes.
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

// Every id in ranks must belong to a player whom the server knows, as the result of find is used
// at once. The template parameter hides the Command of the table below.
template <class Command>
void tellMembers(const GameServer& server, const Guild& guild, Command command, const Message& values) {
    for (const auto& [id, rank] : guild.ranks)
        GameServer::tell(*server.find(id), GUILD_DALC, command, values);
}

// Each perk may raise the limit: a variable of 20 and a perk giving 5 allow 25 members, and the
// 26th is refused.
void checkRoom(const Rules& rules, const Guild& guild) {
    int limit = rules.variable("guildMemberLimit");
    for (const pugi::xml_node perk : guild.perks(rules))
        limit += int(Rules::modifier(perk, "guildmembers"));
    if (int(guild.ranks.size()) >= limit)
        throw Refusal{ErrorCode::GUILD_FULL};
}

// Those around him see it in his name.
void setGuild(Player& player, Guild* guild) {
    player.guild = guild;
    if (player.room)
        player.room->onChanged(player);
}

// The one way into a guild, for founders, invited players, residents and applicants. Both refusals
// come before the first change, so a caller that catches one finds everything as it was. The
// player's pointer and the guild's ranks must agree, and both are set here.
Message join(GameServer& server, Guild& guild, Player& player, Guild::Rank rank) {
    if (player.guild)
        throw Refusal{ErrorCode::ALREADY_IN_A_GUILD};
    checkRoom(server.rules(), guild);
    // A member can wait at no other guild, so the applications everywhere end, this guild's
    // included.
    for (auto& [id, each] : server.guilds)
        each.applicants.erase(player.id());
    player.invitations.clear();
    setGuild(player, &guild);
    guild.add(server, player, rank);
    return guild.membership(server, player);
}

// The rank goes first, so the message reaches only those who remain. The one who parts must be
// told by the caller, as kick does.
void part(const GameServer& server, Guild& guild, Player& player) {
    guild.ranks.erase(player.id());
    setGuild(player, nullptr);
    tellMembers(server, guild, GuildCommand::PLAYER_REMOVED, idOf(player));
}

// The lengths are tested before the search. The search ignores case, so a guild called Wolves also
// blocks the name wolves.
void checkNames(const Request& request) {
    const Rules& rules = request.server.rules();
    const std::string &name = request.get(GUILD_NAME), &initials = request.get(GUILD_INITIALS);
    if (!nameFits(rules, name, "guildNameLength") || !nameFits(rules, initials, "guildInitialsLength"))
        throw Refusal{ErrorCode::ERROR_CREATING_GUILD};
    if (findGuild(request.server, GUILD_NAME, name))
        throw Refusal{ErrorCode::GUILD_NAME_IS_TAKEN};
    if (findGuild(request.server, GUILD_INITIALS, initials))
        throw Refusal{ErrorCode::GUILD_INITIALS_ARE_TAKEN};
}

// The residents who have no guild apply to a new one at once.
Message create(const Request& request) {
    GameServer& server = request.server;
    Player& player = request.player();
    // join refuses this as well, but by then the price would be paid and the guild added.
    if (player.guild)
        throw Refusal{ErrorCode::ALREADY_IN_A_GUILD};
    checkNames(request);
    const pugi::xml_node charter =
        server.rules().book("ServiceBook").child("services").find_child_by_attribute("type", "guildcreate");
    // Paid after the names are approved and before the guild exists: a bad name costs nothing, and
    // a refused payment leaves no guild behind.
    payPrice(request, {charter.attribute("id").as_int(), SERVICE});
    Guild& guild = server.addGuild(request.get(GUILD_NAME), request.get(GUILD_INITIALS));
    for (const auto& other : server.players())
        if (other->resident && !other->guild)
            guild.applicants.insert(other->id());
    Message answer = join(server, guild, player, Guild::LEADER);
    // The payment may have changed both purses, so the answer carries their new state.
    copyValues(player.values, answer, CHARACTER_GOLD, CHARACTER_CREDITS);
    return answer;
}

Message leave(const Request& request) {
    Guild& guild = guildOf(request);
    // With others present the leader must first hand over the guild through promote. Alone, he can
    // only disband it.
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
    // The members are told while ranks still lists them.
    tellMembers(request.server, guild, GuildCommand::CHANGE, {});
    // Players hold plain pointers to the guild, which would dangle after the erasure below.
    for (const auto& [id, rank] : guild.ranks)
        setGuild(*request.server.find(id), nullptr);
    // Towns are keyed by a pair whose second half is the guild's id, so all of this guild's go
    // together.
    std::erase_if(request.server.towns, [&](const auto& town) { return town.first.second == guild.id(); });
    for (const auto& player : request.server.players())
        player->invitations.erase(guild.id());
    // Comes last, because guild refers into this container and the steps above still read its id
    // and ranks.
    request.server.guilds.erase(guild.id());
    return {};
}

Message details(const Request& request) {
    return guildOf(request).details(request.player());
}

Message shop(const Request& request) {
    return guildOf(request).details(request.player()).put(GUILD_HONOR, request.player().state<Honor>().amount);
}

Message loadChat(const Request& request) {
    Messages lines;
    for (const Message& line : guildOf(request).chat)
        lines.push_back(heardBy(request.player(), line));
    return Message().put(CHAT_LIST, std::move(lines));
}

Message say(const Request& request) {
    sayToGuild(request.server, request.player(), request.get(CHAT_MESSAGE));
    return {};
}

// Residents accept at once.
Message invite(const Request& request) {
    Guild& guild = allowed(request, Guild::INVITE);
    Player& other = request.server.named(request);
    if (&other == &request.player())
        throw Refusal{ErrorCode::CANNOT_GUILD_INVITE_SELF};
    if (other.guild)
        throw Refusal{ErrorCode::PLAYER_ALREADY_IN_A_GUILD};
    if (other.resident) {
        // The resident goes through join and can be refused for lack of room. An invitation to
        // anyone else is sent without that check, which follows on acceptance.
        join(request.server, guild, other, Guild::RECRUIT);
        return {};
    }
    // The insertion doubles as the test, so one guild can have only one open invitation to a
    // player.
    if (!other.invitations.insert(guild.id()).second)
        throw Refusal{ErrorCode::GUILD_ALREADY_INVITED};
    const nlohmann::json record{{GUILD_ID.text(), guild.id()},
                                {GUILD_NAME.text(), guild.values.get(GUILD_NAME)},
                                {GUILD_INITIALS.text(), guild.values.get(GUILD_INITIALS)}};
    // The record is written on one line with its letters unescaped. Broken UTF-8 in a name is
    // replaced, where the default handler would throw.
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
    // The invitation is not erased here: join clears them all on success, and if the guild is full
    // it stays for another try.
    if (!request.player().invitations.count(guild.id()))
        throw Refusal{ErrorCode::GUILD_HASNT_INVITED};
    return join(request.server, guild, request.player(), Guild::RECRUIT);
}

Message declineInvitation(const Request& request) {
    // Erasing an unknown id does nothing, and the answer repeats the id either way.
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
    // The same key carries a plain number here and a list of members in contribution, hence the
    // explicit type.
    return entry.put(GUILD_MEMBERS.as<int>(), int(guild.ranks.size()));
}

Message invitations(const Request& request) {
    Messages list;
    // Invitations are held as ids, so each is looked up again, and one without a guild is passed
    // over.
    for (int id : request.player().invitations)
        if (const auto guild = request.server.guilds.find(id); guild != request.server.guilds.end())
            list.push_back(entry(guild->second));
    return Message().put(GUILD_LIST, std::move(list));
}

Message list(const Request& request) {
    Messages list;
    // Matches any part of the name, ignoring case: "OLV" finds Wolves, and an empty search lists
    // every guild.
    for (const auto& [id, guild] : request.server.guilds)
        if (toLower(guild.values.get(GUILD_NAME)).find(toLower(request.get(GUILD_NAME))) != std::string::npos)
            list.push_back(entry(guild));
    return Message().put(GUILD_LIST, std::move(list));
}

// Takes in an applicant, unless the application has ended or the guild has filled up since.
void admit(GameServer& server, int guildID, Player& player) {
    // Called after a delay, so the guild is sought anew by id. An application also ends when the
    // player joins another guild meanwhile.
    const auto guild = server.guilds.find(guildID);
    if (guild == server.guilds.end() || !guild->second.applicants.count(player.id()))
        return;
    // A timer has no request to answer, so a refusal must not leave this function. Dropping the
    // application lets the player apply again later.
    try {
        GameServer::tell(player, GUILD_DALC, GuildCommand::CHANGE, join(server, guild->second, player, Guild::RECRUIT));
    } catch (const Refusal&) {
        guild->second.applicants.erase(player.id());
    }
}

// The world's own guilds take everybody, after a moment's thought.
Message apply(const Request& request) {
    // In milliseconds.
    constexpr int THINKING = 2000;
    Guild& guild = named(request);
    Player& player = request.player();
    if (player.guild)
        throw Refusal{ErrorCode::ALREADY_IN_A_GUILD};
    // An early answer for a full guild. Room is tested again in join, since it may fill up while
    // the application waits.
    checkRoom(request.server.rules(), guild);
    // One member who is not a resident makes the guild closed; its applications then wait for a
    // member with the permission.
    const bool open = std::ranges::all_of(
        guild.ranks, [&](const auto& member) { return request.server.find(member.first)->resident; });
    // A logout ends their thinking, so they can be asked again.
    if (!guild.applicants.insert(player.id()).second && !open)
        throw Refusal{ErrorCode::GUILD_ALREADY_APPLIED};
    // The guild is captured by id, because it may be disbanded within the two seconds, and admit
    // copes with that. The session is passed along as the timer's owner.
    if (open)
        Timers::after(THINKING, &request.session,
                      [&server = request.server, id = guild.id(), &player] { admit(server, id, player); });
    return {};
}

Message acceptApplication(const Request& request) {
    Guild& guild = allowed(request, Guild::APPLICATIONS);
    Player& other = request.server.named(request);
    if (!guild.applicants.count(other.id()))
        throw Refusal{ErrorCode::GUILD_HASNT_APPLIED};
    // The answer of join is meant for the new member, so it is sent to him, and the one who
    // accepted gets an empty one. join also removes the application.
    GameServer::tell(other, GUILD_DALC, GuildCommand::CHANGE, join(request.server, guild, other, Guild::RECRUIT));
    return {};
}

Message declineApplication(const Request& request) {
    // The permission is tested before anything is erased. The applicant is not told.
    allowed(request, Guild::APPLICATIONS).applicants.erase(request.get(CHARACTER_ID));
    return {};
}

Message declineApplications(const Request& request) {
    allowed(request, Guild::APPLICATIONS).applicants.clear();
    return {};
}

Message applications(const Request& request) {
    Messages users;
    // The range is a member of the guild itself, not of a temporary, so it lasts through the loop.
    for (int id : allowed(request, Guild::APPLICATIONS).applicants)
        users.push_back(request.server.find(id)->profile());
    return Message().put(USERS, std::move(users));
}

// The member whom a request names, who must rank below the one who asks.
Player& subordinate(const Request& request, int codeForSelf) {
    const Guild& guild = guildOf(request);
    Player& other = request.server.named(request);
    if (&other == &request.player())
        throw Refusal{codeForSelf};
    // Compares addresses: both must point to the very same guild. This must precede the lookup in
    // ranks, where at would throw for a stranger.
    if (other.guild != &guild)
        throw Refusal{ErrorCode::NOT_IN_SAME_GUILD};
    // A smaller number is a higher rank, and equals are refused too, so an officer cannot kick,
    // promote or demote another officer.
    if (guild.ranks.at(other.id()) <= guild.ranks.at(request.player().id()))
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
    return other;
}

Message kick(const Request& request) {
    Guild& guild = allowed(request, Guild::KICK);
    Player& other = subordinate(request, ErrorCode::CANNOT_GUILD_KICK_SELF);
    part(request.server, guild, other);
    // The member has left ranks by now, so the message sent by part did not reach him.
    GameServer::tell(other, GUILD_DALC, GuildCommand::CHANGE);
    return {};
}

void setRank(const GameServer& server, Guild& guild, const Player& player, int rank) {
    // The new rank travels with its permissions, so that members need not ask for them. Everybody
    // is told, the one concerned included.
    guild.ranks[player.id()] = rank;
    tellMembers(server, guild, GuildCommand::UPDATE_RANK,
                idOf(player).put(GUILD_RANK, rank).put(GUILD_PERMISSIONS, guild.rankPermissions[rank]));
}

// A leader who promotes an officer hands the guild over.
Message promote(const Request& request) {
    Guild& guild = allowed(request, Guild::PROMOTE);
    const Player& other = subordinate(request, ErrorCode::CANNOT_GUILD_PROMOTE_SELF);
    // One less is one rank higher. As subordinate demands a higher rank of the one who asks, only
    // the leader can bring an officer to LEADER.
    const int rank = guild.ranks[other.id()] - 1;
    // The old leader steps down first, so the guild is never left with two.
    if (rank == Guild::LEADER)
        setRank(request.server, guild, request.player(), Guild::OFFICER);
    setRank(request.server, guild, other, rank);
    return {};
}

Message demote(const Request& request) {
    Guild& guild = allowed(request, Guild::DEMOTE);
    const Player& other = subordinate(request, ErrorCode::CANNOT_GUILD_DEMOTE_SELF);
    // A recruit has no rank below, and one more would run past the last row of rankPermissions.
    if (guild.ranks[other.id()] == Guild::RECRUIT)
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
    setRank(request.server, guild, other, guild.ranks[other.id()] + 1);
    return {};
}

// Lets a member take over from a leader who has stayed away too long. The wait depends on the
// member's rank, which is the index into PERIODS, so the order of the names must follow that of
// the ranks.
Message mutiny(const Request& request) {
    static constexpr const char* PERIODS[] = {"", "guildMutinyOfficerMilliseconds", "guildMutinyMemberMilliseconds",
                                              "guildMutinyRecruitMilliseconds"};
    Guild& guild = guildOf(request);
    // Read as 64 bits, since a wait in milliseconds soon outgrows an int: 30 days are
    // 2,592,000,000.
    const std::int64_t period =
        request.server.rules().variables(PERIODS[guild.ranks[request.player().id()]]).text().as_llong();
    // The leader is the member with the smallest rank number.
    const auto top = std::ranges::min_element(guild.ranks, {}, [](const auto& member) { return member.second; });
    const Player& leader = *request.server.find(top->first);
    // A period of zero or less rules mutiny out for that rank. Otherwise the absence must reach
    // the period: with 1,000,000, a leader last seen 999,999 milliseconds ago keeps the guild.
    if (period <= 0 || leader.online() || nowMilliseconds() - leader.lastSeen < period)
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
    // As in promote, the old leader steps down before the new one rises.
    setRank(request.server, guild, leader, Guild::OFFICER);
    setRank(request.server, guild, request.player(), Guild::LEADER);
    return {};
}

Message getPermissions(const Request& request) {
    Messages ranks;
    // The position in the list is the rank, for the list itself names none. savePermissions
    // expects the same order.
    for (const std::vector<bool>& permissions : guildOf(request).rankPermissions)
        ranks.push_back(Message().put(GUILD_RANK_PERMISSIONS, permissions));
    return Message().put(GUILD_PERMISSIONS.as<Messages>(), std::move(ranks));
}

Message savePermissions(const Request& request) {
    Guild& guild = allowed(request, Guild::PERMISSIONS);
    const Messages& ranks = request.get(GUILD_PERMISSIONS.as<Messages>());
    // Only the ranks below the own one can be changed.
    for (int rank = guild.ranks[request.player().id()] + 1; rank < std::min(int(ranks.size()), int(Guild::RANKS));
         rank++) {
        // Reads the row at the rank's own position, so the request must also send the rows of the
        // higher ranks, though they are ignored. Someone of rank 1 changes rows 2 and up.
        guild.rankPermissions[rank] = ranks[rank].get(GUILD_RANK_PERMISSIONS);
        // A row may arrive too short or too long. It is cut or filled with false, so that each
        // permission has its place.
        guild.rankPermissions[rank].resize(Guild::PERMISSION_COUNT);
    }
    // Each member gets the row of his own rank only, under the key that getPermissions uses for
    // the whole list.
    for (const auto& [id, rank] : guild.ranks)
        GameServer::tell(*request.server.find(id), GUILD_DALC, GuildCommand::UPDATE_PERMISSIONS,
                         Message().put(GUILD_PERMISSIONS, guild.rankPermissions[rank]));
    return {};
}

// The greatest first, former members included.
Message contribution(const Request& request) {
    const Guild& guild = guildOf(request);
    // A copy, so the zeros added for members who gave nothing do not enter the guild's own record.
    // try_emplace leaves existing amounts alone.
    std::map<int, std::int64_t> given = guild.state<Contributions>().byPlayer;
    for (const auto& [id, rank] : guild.ranks)
        given.try_emplace(id, 0);
    Messages lines;
    for (const auto& [id, experience] : given) {
        // A contributor may have left since, so the guild reported is his present one, or 0 for
        // none.
        const Player& player = *request.server.find(id);
        lines.push_back(idOf(player)
                            .put(CHARACTER_NAME, player.name())
                            .put(GUILD_ID, player.guild ? player.guild->id() : 0)
                            .put(GUILD_EXP, experience));
    }
    // Equal amounts keep the order of the map, by id: 5 with 0, 7 with 300 and 9 with 300 come out
    // as 7, 9, 5.
    std::ranges::stable_sort(lines, std::greater(), [](const Message& line) { return line.get(GUILD_EXP); });
    return Message().put(GUILD_MEMBERS, std::move(lines));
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
    // Types count from 1, the arrays from 0: type 2 is the left room. Both arrays must keep the
    // same order.
    const int place = request.get(ITEM_TYPE) - 1;
    if (place < 0 || place >= int(std::size(PLACES)))
        throw Refusal{ErrorCode::INVALID_ITEM};
    static constexpr std::string_view PLACE_NAMES[] = {"throne", "leftroom", "rightroom"};
    // An id of 0 stands for no item, so it skips both checks and is stored below as it is.
    if (const Item item(request.get(ITEM_ID), GUILD_ITEM); item.id != 0) {
        if (!guild.owns(item))
            throw Refusal{ErrorCode::DONT_OWN_ITEM};
        // The string_view makes this compare text, not addresses. An item without a type reads as
        // empty and fits no place.
        if (request.server.rules().item(item).attribute("type").value() != PLACE_NAMES[place])
            throw Refusal{ErrorCode::INVALID_ITEM};
    }
    guild.values.put(PLACES[place], request.get(ITEM_ID));
    TownRoom::updateHall(request.server, guild, request.player());
    return guild.details(request.player());
}

Message upgradePerk(const Request& request) {
    Guild& guild = allowed(request, Guild::PERKS);
    // A copy, raised before the checks. If the perk or the points are refused, the guild keeps its
    // old ranks.
    std::vector<int> perks = guild.values.get(GUILD_PERKS);
    const int perk = request.get(GUILD_PERK_ID);
    if (perk < 0 || perk >= int(perks.size()))
        throw Refusal{ErrorCode::INVALID_ITEM};
    // Looks up the row of the next rank: a perk at 2 asks for 3. No such row means the perk is at
    // its end.
    const pugi::xml_node next = Guild::perkRank(request.server.rules(), perk, ++perks[perk]);
    if (!next)
        throw Refusal{ErrorCode::INVALID_ITEM};
    // Spending everything is allowed: 12 points less a cost of 12 leave 0, while a cost of 13 is
    // refused.
    const int points = guild.values.get(GUILD_POINTS) - next.attribute("cost").as_int();
    if (points < 0)
        throw Refusal{ErrorCode::INVALID_COST};
    // The ranks and the points change together, after the last check.
    guild.values.put(GUILD_PERKS, perks).put(GUILD_POINTS, points);
    tellMembers(request.server, guild, GuildCommand::UPDATE_PERKS, Message().put(GUILD_PERKS, perks));
    return guild.details(request.player()).put(GUILD_PERKS, perks);
}

Message saveMessage(const Request& request) {
    Guild& guild = allowed(request, Guild::MESSAGE);
    guild.values.put(GUILD_MESSAGE, request.get(GUILD_MESSAGE));
    // The answer goes to the writer alone; the other members are not told.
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
    {GuildCommand::LOAD_SHOP, shop},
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

bool nameFits(const Rules& rules, const std::string& name, const char* lengthVariable) {
    // Counts UTF-16 units, not bytes or characters: an accented letter such as é is one, most
    // emoji are two or more.
    return !name.empty() && int(toUtf16(name).size()) <= rules.variable(lengthVariable);
}

Guild* findGuild(GameServer& server, StringKey key, const std::string& value) {
    // Goes through all guilds and lowers the case of both sides each time, so the names are stored
    // as their founders wrote them.
    for (auto& [id, guild] : server.guilds)
        if (toLower(guild.values.get(key)) == toLower(value))
            return &guild;
    return nullptr;
}

Commands guildCommands() {
    return COMMANDS;
}

}  // namespace world
