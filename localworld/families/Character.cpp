// The player's own character: looks, stats, equipment and settings.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Record.h"
#include "localworld/game/Tokens.h"
#include "server/CharacterConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Keeps what the client says of these values.
template <auto&... KEYS>
Message save(const Request& request) {
    copyValues(request.message, request.player().values, KEYS...);
    return {};
}

Message customize(const Request& request) {
    Player& player = request.player();
    const std::string& name = request.get(CHARACTER_NAME);
    const Player* other = request.server.find(name);
    if (name.find_first_not_of(' ') == std::string::npos || (other && other != &player))
        throw Refusal{ErrorCode::NAME_IN_USE};
    player.put(CHARACTER_GENDER, request.get(CHARACTER_GENDER.as<bool>()) ? "M" : "F");
    copyValues(request.message, player.values, CHARACTER_NAME, CHARACTER_HAIR, CHARACTER_HAIR_COLOR,
               CHARACTER_SKIN_COLOR);
    Message answer;
    copyValues(player.values, answer, CHARACTER_NAME, CHARACTER_GENDER, CHARACTER_HAIR, CHARACTER_HAIR_COLOR,
               CHARACTER_SKIN_COLOR);
    // A service that allows the change is used up with it.
    for (const Message& owned : Messages(player.get(CHARACTER_INVENTORY))) {
        const Item item(owned);
        const pugi::xml_node row = request.server.rules().item(item);
        if (item.type != SERVICE || item.quantity == 0 || row.attribute("type").value() != std::string("customize"))
            continue;
        player.take({{item.id, SERVICE}});
        return answer.add(toMessage({item.id, SERVICE}));
    }
    return answer;
}

Message saveStats(const Request& request) {
    Player& player = request.player();
    const auto total = [](const Message& message) {
        std::int64_t sum = 0;
        for (IntKey key : {CHARACTER_POINTS, CHARACTER_POWER, CHARACTER_STAMINA, CHARACTER_AGILITY})
            sum += std::max(message.get(key), 0);
        return sum;
    };
    if (total(request.message) != total(player.values))
        throw Refusal{ErrorCode::CANNOT_RESET_STATS};
    save<CHARACTER_POINTS, CHARACTER_POWER, CHARACTER_STAMINA, CHARACTER_AGILITY>(request);
    return player.stats();
}

// Only what the player owns can be worn.
Message saveEquipment(const Request& request) {
    for (int id : request.get(CHARACTER_EQUIPMENT))
        if (id > 0 && request.player().quantity({id, EQUIPMENT}) < 1)
            throw Refusal{ErrorCode::DONT_OWN_ITEM};
    return save<CHARACTER_EQUIPMENT, CHARACTER_COSMETICS>(request);
}

Message getProfile(const Request& request) {
    return request.server.named(request).profile();
}

Message getStats(const Request& request) {
    return recordOf(request.player());
}

Message saveTeam(const Request& request) {
    Message team;
    copyValues(request.message, team, TEAM_TYPE, TEAM_SLOTS, TEAM_SIZE, TEAM_ALLOW_FAMILIARS, TEAM_ALLOW_FRIENDS,
               TEAM_ALLOW_GUILDMATES, TEAM_STAT_BALANCE, TEAMMATES);
    request.player().keepTeam(team);
    return team;
}

// An account that leads to another character makes the player choose which of the two he keeps.
Message linkPlatform(const Request& request) {
    checkToken(request);
    Player& player = request.player();
    const int platform = request.get(USER_PLATFORM);
    Accounts& accounts = request.server.accounts();
    Player* other = accounts.platformPlayer(platform, request.get(USER_ID));
    if (other && other != &player) {
        const int chosen = request.get(CHARACTER_ID, -1);
        if (chosen == other->id()) {
            accounts.movePlatforms(player, *other);
            return Message().put(USER_PLATFORM, platform);
        }
        if (chosen != player.id())
            return other->profile().put(USER_PLATFORM, platform);
        std::vector<int> left = other->get(CHARACTER_PLATFORMS);
        std::erase(left, platform);
        other->put(CHARACTER_PLATFORMS, left);
    }
    accounts.addPlatform(platform, request.get(USER_ID), player);
    std::vector<int> platforms = player.get(CHARACTER_PLATFORMS);
    if (std::ranges::find(platforms, platform) == platforms.end())
        platforms.push_back(platform);
    player.put(CHARACTER_PLATFORMS, platforms);
    return Message().put(USER_PLATFORM, platform).put(CHARACTER_PLATFORMS, platforms);
}

Message getOnline(const Request& request) {
    const Player& player = request.server.named(request);
    return player.online() ? idOf(player) : Message();
}

Message getServerInstance(const Request& request) {
    const Player& player = request.server.named(request);
    const Session* session = player.session ? player.session : &request.session;
    return idOf(player).put(SERVER_ID, session->instance());
}

Message updateTimers(const Request& request) {
    return request.player().timers();
}

Message updateCurrencies(const Request& request) {
    Message answer;
    copyValues(request.player().values, answer, CHARACTER_GOLD, CHARACTER_CREDITS);
    return answer.add(request.player().timers());
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::CUSTOMIZE, customize},
    {CharacterCommand::SAVE_TUTORIAL, save<CHARACTER_TUTORIAL>},
    {CharacterCommand::SAVE_STATS, saveStats},
    {CharacterCommand::SAVE_EQUIPMENT, saveEquipment},
    {CharacterCommand::SAVE_CONFIG,
     save<CHARACTER_AUTO_PILOT, CHARACTER_CHAT_ENABLED, CHARACTER_CHAT_CHANNEL, CHARACTER_FRIEND_REQUESTS_ENABLED,
          CHARACTER_DUEL_REQUESTS_ENABLED, CHARACTER_SHOW_HELM, CHARACTER_SHOW_MOUNT, CHARACTER_LOCKED_ITEMS>},
    {CharacterCommand::GET_PROFILE, getProfile},
    {CharacterCommand::SAVE_ZONE_ID, save<CHARACTER_ZONE_ID>},
    {CharacterCommand::GET_STATS, getStats},
    {CharacterCommand::SAVE_TEAM, saveTeam},
    {CharacterCommand::PLATFORM_LINK, linkPlatform},
    {CharacterCommand::GET_ONLINE, getOnline},
    {CharacterCommand::GET_SERVER_INSTANCE, getServerInstance},
    {CharacterCommand::UPDATE_TIMERS, updateTimers},
    {CharacterCommand::UPDATE_CURRENCIES, updateCurrencies},
    {CharacterCommand::UPDATE, done},
};

}  // namespace

Commands characterCommands() {
    return COMMANDS;
}

}  // namespace world
