// The administration console. Only characters that are administrators may use it.
#include <algorithm>
#include <climits>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

Player& admin(const Request& request) {
    if (!request.player().get(CHARACTER_ADMIN))
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    return request.player();
}

Message login(const Request& request) {
    admin(request);
    if (request.get(USER_PASSWORD).empty())
        throw Refusal{ErrorCode::INCORRECT_PASSWORD};
    return {};
}

Message accept(const Request& request) {
    admin(request);
    return {};
}

Message announce(const Request& request) {
    admin(request);
    request.server.tellAll(GAME_DALC, GameCommand::NOTIFICATION,
                           Message()
                               .put(CHARACTER_ID, 0)
                               .put(CHARACTER_NAME, "")
                               .put(NOTIFICATION_TYPE, 0)
                               .put(NOTIFICATION_DATA, request.get(NOTIFICATION_DATA)));
    return {};
}

Message kick(const Request& request) {
    admin(request);
    if (Session* session = request.server.named(request).session; session && session != &request.session)
        session->disconnect();
    return {};
}

Message ban(const Request& request) {
    kick(request);
    request.server.named(request).put(CHARACTER_BANNED, true);
    return {};
}

Message unban(const Request& request) {
    admin(request);
    request.server.named(request).put(CHARACTER_BANNED, false);
    return {};
}

Message infoGeneral(const Request& request) {
    admin(request);
    const int count = int(request.server.players().size());
    return Message().put(SERVER_USERS, count).put(SERVER_CHARACTERS, count);
}

Message infoServer(const Request& request) {
    admin(request);
    return Message()
        .put(STATISTICS_DISABLED, false)
        .put(BATTLE_DISABLED, false)
        .put(DUNGEON_DISABLED, false)
        .put(SERVER_THREAD_POOL, 1)
        .put(SERVER_BATTLES, 0)
        .put(SERVER_DUNGEONS, 0)
        .put(SERVER_SHUTDOWN, 0);
}

Message rename(const Request& request) {
    admin(request);
    Player* player = request.server.find(request.get(USER_NAME));
    if (!player)
        throw Refusal{ErrorCode::PLAYER_DOESNT_EXIST};
    if (request.server.find(request.get(CHARACTER_NAME)))
        throw Refusal{ErrorCode::NAME_IN_USE};
    player->put(CHARACTER_NAME, request.get(CHARACTER_NAME));
    return {};
}

Message search(const Request& request) {
    admin(request);
    const Player& player = request.server.named(request);
    Message record = player.profile();
    record.add(player.values)
        .put(USER_SYSTEM, "")
        .put(USER_LANGUAGE, "")
        .put(USER_IP_ADDRESS, "127.0.0.1")
        .put(CHARACTER_PLATFORM, 0)
        .put(PLATFORMS, {})
        .put(CHARACTER_CREATE_DATE, player.get(CHARACTER_DAILY_DATE))
        .put(CHARACTER_LOGIN_DATE, player.get(CHARACTER_DAILY_DATE));
    for (IntKey key : {CHARACTER_CREDITS_PURCHASED, CHARACTER_CREDITS_SPENT, CHARACTER_DOLLARS_SPENT})
        record.put(key, player.get(key));
    return record.put(CHARACTER_BANNED, player.get(CHARACTER_BANNED));
}

Message inventory(const Request& request) {
    admin(request);
    return Message().put(CHARACTER_INVENTORY, request.server.named(request).get(CHARACTER_INVENTORY));
}

// The client sees them come and go at once.
Message adjustItems(const Request& request) {
    admin(request);
    Player& player = request.server.named(request);
    const Items added = itemsOf(request.get(ITEM_ADDED)), removed = itemsOf(request.get(ITEM_REMOVED));
    player.take(removed);
    player.give(added);
    const Message change = Message().put(ITEM_ADDED, listOf(added)).put(ITEM_REMOVED, listOf(removed));
    GameServer::tell(player, CHARACTER_DALC, CharacterCommand::ADJUST_ITEMS, change);
    return change;
}

Message payments(const Request& request) {
    admin(request);
    return Message().put(PAYMENTS, request.server.named(request).payments);
}

template <auto& LIST>
Message none(const Request& request) {
    admin(request);
    return Message().put(LIST, {});
}

template <auto& KEY>
Guild* findGuild(const Request& request, const std::string& value) {
    for (auto& [id, guild] : request.server.guilds)
        if (!value.empty() && guild.values.get(KEY) == value)
            return &guild;
    return nullptr;
}

Message searchGuild(const Request& request) {
    admin(request);
    const auto byId = request.server.guilds.find(request.get(GUILD_ID));
    const Guild* guild = byId != request.server.guilds.end() ? &byId->second : nullptr;
    if (!guild)
        guild = findGuild<GUILD_NAME>(request, request.get(GUILD_NAME));
    if (!guild)
        guild = findGuild<GUILD_INITIALS>(request, request.get(GUILD_INITIALS));
    if (!guild)
        throw Refusal{ErrorCode::GUILD_DOESNT_EXIST};
    Messages members;
    for (const auto& [id, rank] : guild->ranks)
        members.push_back(request.server.find(id)->profile().put(GUILD_RANK, rank));
    return Message(guild->values)
        .put(GUILD_MEMBERS, std::move(members))
        .put(CHARACTER_CREATE_DATE, "")
        .put(CHARACTER_LOGIN_DATE, "");
}

template <auto& KEY>
Message renameGuild(const Request& request) {
    admin(request);
    Guild* guild = findGuild<KEY>(request, request.get(USER_NAME));
    if (!guild)
        throw Refusal{ErrorCode::GUILD_DOESNT_EXIST};
    guild->values.put(KEY, request.get(KEY));
    return {};
}

Message infoExchange(const Request& request) {
    admin(request);
    return listOf(request.server.loot(2));
}

constexpr Command COMMANDS[] = {
    {AdminCommand::LOGIN, login},
    {AdminCommand::UPLOAD_XMLS, accept},
    {AdminCommand::CLEAR_XMLS, accept},
    {AdminCommand::GLOBAL_MESSAGE, announce},
    {AdminCommand::DISABLE_BATTLES, accept},
    {AdminCommand::DISABLE_DUNGEONS, accept},
    {AdminCommand::KICK_PLAYER_NAME, kick},
    {AdminCommand::BAN_PLAYER_NAME, ban},
    {AdminCommand::CHECK_INFO, accept},
    {AdminCommand::DISABLE_STATISTICS, accept},
    {AdminCommand::INFO_GENERAL, infoGeneral},
    {AdminCommand::INFO_SERVER, infoServer},
    {AdminCommand::UPDATE_THREAD_POOL, accept},
    {AdminCommand::CHARACTER_RENAME, rename},
    {AdminCommand::CHARACTER_SEARCH, search},
    {AdminCommand::CHARACTER_INVENTORY, inventory},
    {AdminCommand::CHARACTER_PAYMENTS, payments},
    {AdminCommand::CHARACTER_PURCHASES, none<PURCHASES>},
    {AdminCommand::CHARACTER_ADJUST_ITEMS, adjustItems},
    {AdminCommand::CHARACTER_PLATFORM_ENABLE, none<PLATFORMS>},
    {AdminCommand::CHARACTER_PLATFORM_DISABLE, none<PLATFORMS>},
    {AdminCommand::CHARACTER_PLATFORM_ADD, none<PLATFORMS>},
    {AdminCommand::GUILD_SEARCH, searchGuild},
    {AdminCommand::UPLOAD_PROPERTIES, accept},
    {AdminCommand::GUILD_RENAME, renameGuild<GUILD_NAME>},
    {AdminCommand::GUILD_REINITIALS, renameGuild<GUILD_INITIALS>},
    {AdminCommand::INFO_EXCHANGE, infoExchange},
    {AdminCommand::CHARACTER_OFFERWALLS, none<OFFERWALLS>},
    {AdminCommand::UNBAN_PLAYER_NAME, unban},
    {AdminCommand::SHUTDOWN, accept},
};

}  // namespace

Commands adminCommands() {
    return COMMANDS;
}

}  // namespace world
