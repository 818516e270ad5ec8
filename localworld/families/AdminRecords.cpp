// The administrators' commands that look up and change players and guilds.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/Controls.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/History.h"
#include "localworld/game/Offerwall.h"
#include "localworld/game/Room.h"
#include "localworld/game/Staff.h"
#include "server/AdminConstants.h"
#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"
#include "server/MerchantConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

Messages latestOf(const Messages& log, int limit) {
    return {log.rbegin(), log.rbegin() + std::clamp(limit, 0, int(log.size()))};
}

Player& searchedPlayer(const Request& request) {
    GameServer& server = request.server;
    if (Player* linked = server.accounts().platformPlayer(request.get(USER_PLATFORM), request.get(USER_ID)))
        return *linked;
    const std::string& order = request.get(PAYMENT_ORDER_ID);
    for (const auto& player : server.players())
        for (const Message& payment : player->payments)
            if (!order.empty() && payment.get(PAYMENT_ORDER_ID) == order)
                return *player;
    return server.named(request);
}

Message linksOf(const Request& request, const Player& player) {
    return Message().put(PLATFORMS, request.server.accounts().linksOf(player));
}

Message searchPlayer(const Request& request) {
    Player& player = searchedPlayer(request);
    player.timers();
    Message record = linksOf(request, player);
    copyValues(player.values, record, CHARACTER_NAME, CHARACTER_EXP, ENCHANTS, MOUNTS, FAMILIARS);
    for (IntKey key : {CHARACTER_ID, CHARACTER_LEVEL, CHARACTER_GOLD, CHARACTER_CREDITS, CHARACTER_CREDITS_PURCHASED,
                       CHARACTER_DOLLARS_SPENT, CHARACTER_POINTS, CHARACTER_ENERGY, CHARACTER_TICKETS, CHARACTER_SHARDS,
                       CHARACTER_TOKENS, CHARACTER_BADGES})
        record.put(key, player.get(key));
    if (player.guild)
        copyValues(player.guild->values, record, GUILD_ID, GUILD_NAME, GUILD_INITIALS);
    std::int64_t spent = 0;
    for (const Message& purchase : player.state<PurchaseLog>().entries)
        spent += purchase.get(PURCHASE_CREDITS_SPENT);
    const LastLogin& login = player.state<LastLogin>();
    return record.put(CHARACTER_CREDITS_SPENT, int(spent))
        .put(CHARACTER_BANNED, player.get(CHARACTER_BANNED))
        .put(CHARACTER_PLATFORM, login.platform)
        .put(USER_IP_ADDRESS, "127.0.0.1")
        .put(USER_SYSTEM, login.system)
        .put(USER_LANGUAGE, login.language)
        .put(CHARACTER_CREATE_DATE, recordDate(player.state<Creation>().date))
        .put(CHARACTER_LOGIN_DATE, recordDate(login.date));
}

Message inventory(const Request& request) {
    return Message().put(CHARACTER_INVENTORY, request.server.named(request).get(CHARACTER_INVENTORY));
}

Message payments(const Request& request) {
    return Message().put(PAYMENTS, latestOf(request.server.named(request).payments, request.get(PAYMENT_LIMIT)));
}

Message purchases(const Request& request) {
    const Messages& log = request.server.named(request).state<PurchaseLog>().entries;
    return Message().put(PURCHASES, latestOf(log, request.get(PURCHASE_LIMIT)));
}

Message offerwalls(const Request& request) {
    const Messages& log = request.server.named(request).state<OfferwallLog>().offers;
    return Message().put(OFFERWALLS, latestOf(log, int(log.size())));
}

// Administrators cannot throw themselves out: there might be nobody left to lift a ban.
Player& otherPlayer(const Request& request) {
    Player& player = request.server.named(request);
    if (&player == &request.player())
        throw Refusal{ErrorCode::CANNOT_GUILD_KICK_SELF};
    return player;
}

Message kick(const Request& request) {
    disconnectSoon(otherPlayer(request));
    return {};
}

Message ban(const Request& request) {
    otherPlayer(request).put(CHARACTER_BANNED, true);
    return kick(request);
}

Message unban(const Request& request) {
    request.server.named(request).put(CHARACTER_BANNED, false);
    return {};
}

Message renamePlayer(const Request& request) {
    const std::string& name = request.get(CHARACTER_NAME);
    Player* player = request.server.find(request.get(USER_NAME));
    if (!player)
        throw Refusal{ErrorCode::PLAYER_DOESNT_EXIST};
    if (!nameFits(request.server.rules(), name, "characterNameLength"))
        throw Refusal{ErrorCode::CREATION_ERROR};
    if (const Player* other = request.server.find(name); other && other != player)
        throw Refusal{ErrorCode::NAME_IN_USE};
    player->put(CHARACTER_NAME, name);
    if (player->room)
        player->room->onChanged(*player);
    return {};
}

// Cuts each stack to `most` of its item, and leaves out those of which nothing remains.
template <class Limit>
Items checkedItems(const Request& request, ObjectKey list, Limit most) {
    Items items;
    for (Item item : itemsOf(request.get(list))) {
        if (!request.server.rules().item(item))
            throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
        item.quantity = std::min(item.quantity, most(item));
        if (item.quantity > 0)
            items.push_back(item);
    }
    return items;
}

// The player's client sees them come and go at once. A removal takes at most what the player has.
Message adjustItems(const Request& request) {
    Player& player = request.server.named(request);
    player.timers();
    const Items added = checkedItems(request, ITEM_ADDED, [](const Item& item) { return item.quantity; });
    const Items removed = checkedItems(request, ITEM_REMOVED, [&](const Item& item) { return player.quantity(item); });
    player.take(removed);
    GameServer::tell(player, CHARACTER_DALC, CharacterCommand::ADJUST_ITEMS,
                     Message().put(ITEM_ADDED, listOf(player.give(added))).put(ITEM_REMOVED, listOf(removed)));
    return {};
}

// Adds a link, or switches an earlier one on again.
Message linkPlatform(const Request& request) {
    Player& player = request.server.named(request);
    Accounts& accounts = request.server.accounts();
    const int platform = request.get(PLATFORM_PLATFORM);
    const std::string& user = request.get(PLATFORM_USER_ID);
    if (user.empty())
        throw Refusal{ErrorCode::CREATION_ERROR};
    if (const Player* holder = accounts.platformPlayer(platform, user))
        throw Refusal{ErrorCode::NONE, idOf(*holder)};
    accounts.addPlatform(platform, user, player);
    return linksOf(request, player);
}

Message unlinkPlatform(const Request& request) {
    const Player& player = request.server.named(request);
    Accounts& accounts = request.server.accounts();
    for (const Message& link : accounts.linksOf(player))
        if (link.get(PLATFORM_ID) == request.get(PLATFORM_ID) && link.get(PLATFORM_ACTIVE))
            accounts.removePlatform(link.get(PLATFORM_PLATFORM), link.get(PLATFORM_USER_ID));
    return linksOf(request, player);
}

const Guild& searchedGuild(const Request& request) {
    if (const auto byID = request.server.guilds.find(request.get(GUILD_ID)); byID != request.server.guilds.end())
        return byID->second;
    for (StringKey key : {GUILD_NAME, GUILD_INITIALS})
        if (const Guild* guild = findGuild(request.server, key, request.get(key)))
            return *guild;
    throw Refusal{ErrorCode::GUILD_DOESNT_EXIST};
}

Message searchGuild(const Request& request) {
    const Guild& guild = searchedGuild(request);
    Messages members;
    std::int64_t lastLogin = guild.state<Creation>().date;
    for (const auto& [id, rank] : guild.ranks) {
        const Player& member = *request.server.find(id);
        members.push_back(member.profile().put(GUILD_RANK, rank));
        lastLogin = std::max(lastLogin, member.state<LastLogin>().date);
    }
    Message record;
    copyValues(guild.values, record, GUILD_ID, GUILD_NAME, GUILD_INITIALS, GUILD_LEVEL, GUILD_EXP, GUILD_POINTS,
               GUILD_PERKS);
    return record.put(GUILD_MEMBERS, std::move(members))
        .put(CHARACTER_CREATE_DATE, recordDate(guild.state<Creation>().date))
        .put(CHARACTER_LOGIN_DATE, recordDate(lastLogin));
}

// The members learn of it at their next login.
Message changeGuild(const Request& request, StringKey key, const char* lengthVariable, int takenError) {
    Guild* guild = findGuild(request.server, key, request.get(USER_NAME));
    if (!guild)
        throw Refusal{ErrorCode::GUILD_DOESNT_EXIST};
    if (!nameFits(request.server.rules(), request.get(key), lengthVariable))
        throw Refusal{ErrorCode::ERROR_CREATING_GUILD};
    if (const Guild* other = findGuild(request.server, key, request.get(key)); other && other != guild)
        throw Refusal{takenError};
    guild->values.put(key, request.get(key));
    return {};
}

Message renameGuild(const Request& request) {
    return changeGuild(request, GUILD_NAME, "guildNameLength", ErrorCode::GUILD_NAME_IS_TAKEN);
}

Message changeInitials(const Request& request) {
    return changeGuild(request, GUILD_INITIALS, "guildInitialsLength", ErrorCode::GUILD_INITIALS_ARE_TAKEN);
}

constexpr Command COMMANDS[] = {
    {AdminCommand::CHARACTER_SEARCH, forAdmins<searchPlayer>},
    {AdminCommand::CHARACTER_INVENTORY, forAdmins<inventory>},
    {AdminCommand::CHARACTER_PAYMENTS, forAdmins<payments>},
    {AdminCommand::CHARACTER_PURCHASES, forAdmins<purchases>},
    {AdminCommand::CHARACTER_OFFERWALLS, forAdmins<offerwalls>},
    {AdminCommand::KICK_PLAYER_NAME, forAdmins<kick>},
    {AdminCommand::BAN_PLAYER_NAME, forAdmins<ban>},
    {AdminCommand::UNBAN_PLAYER_NAME, forAdmins<unban>},
    {AdminCommand::CHARACTER_RENAME, forAdmins<renamePlayer>},
    {AdminCommand::CHARACTER_ADJUST_ITEMS, forAdmins<adjustItems>},
    {AdminCommand::CHARACTER_PLATFORM_ADD, forAdmins<linkPlatform>},
    {AdminCommand::CHARACTER_PLATFORM_ENABLE, forAdmins<linkPlatform>},
    {AdminCommand::CHARACTER_PLATFORM_DISABLE, forAdmins<unlinkPlatform>},
    {AdminCommand::GUILD_SEARCH, forAdmins<searchGuild>},
    {AdminCommand::GUILD_RENAME, forAdmins<renameGuild>},
    {AdminCommand::GUILD_REINITIALS, forAdmins<changeInitials>},
};

}  // namespace

Commands adminRecordCommands() {
    return COMMANDS;
}

}  // namespace world
