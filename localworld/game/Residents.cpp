#include "localworld/game/Residents.h"

#include <fmt/format.h>

#include "localworld/families/Families.h"
#include "localworld/game/Challenge.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"
#include "server/FriendConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/PvPConstants.h"

namespace world {

using namespace ServerConstants;

void actToward(GameServer& server, Player& resident, const Player& other, Family family, int command) {
    if (!other.session)
        throw Refusal{ErrorCode::PLAYER_OFFLINE};
    findCommand(family, command)->handler({server, *other.session, idOf(other), &resident});
}

void attempt(const std::function<void()>& act) {
    try {
        act();
    } catch (const Refusal&) {
    }
}

void notify(const Player& player, Notification type, const Player& sender, const std::string& data) {
    GameServer::tell(
        player, GAME_DALC, GameCommand::NOTIFICATION,
        idOf(sender).put(CHARACTER_NAME, sender.name()).put(NOTIFICATION_TYPE, int(type)).put(NOTIFICATION_DATA, data));
}

namespace {

using Approach = void (*)(GameServer& server, Player& resident, Player& player);

template <Family FAMILY, auto COMMAND>
void request(GameServer& server, Player& resident, Player& player) {
    actToward(server, resident, player, FAMILY, int(COMMAND));
}

constexpr Approach BEFRIEND = request<FRIEND_DALC, FriendCommand::SEND_REQUEST>,
                   INVITE = request<GUILD_DALC, GuildCommand::INVITE_SEND>,
                   CHALLENGE = request<PVP_DALC, PvPCommand::DUEL_SEND>,
                   PROMOTE = request<GUILD_DALC, GuildCommand::PROMOTE>,
                   EXPEL = request<GUILD_DALC, GuildCommand::KICK>;

void boastOfFind(GameServer& server, Player& resident, Player& player) {
    for (const Item& item : server.loot(1))
        notify(player, Notification::ITEM_OBTAIN, resident, fmt::format("{},{}", item.id, item.type));
}

void attackInArena(GameServer& server, Player& resident, Player& player) {
    Challenge(server, TimedEvent::running(server, TimedEvent::PVP), resident, player).playOut();
}

// Now and then a resident turns to each player who has left the first levels behind.
void approachPlayers(GameServer& server, Player& resident) {
    constexpr Approach APPROACHES[] = {BEFRIEND, INVITE, INVITE, CHALLENGE, boastOfFind, boastOfFind, attackInArena};
    constexpr int ONE_IN = 30, FIRST_LEVEL = 5;
    for (const auto& player : server.players())
        if (player->session && player->get(CHARACTER_LEVEL) >= FIRST_LEVEL && server.random(ONE_IN) == 0)
            attempt([&] { APPROACHES[server.random(std::size(APPROACHES))](server, resident, *player); });
}

const Feature RESIDENTS({
    .stir = approachPlayers,
    .commands = {{"befriend", "RESIDENT PLAYER", "sends a friend request", towardPlayer<BEFRIEND>},
                 {"invite", "RESIDENT PLAYER", "invites to the resident's guild", towardPlayer<INVITE>},
                 {"promote", "RESIDENT PLAYER", "raises by a rank in the resident's guild", towardPlayer<PROMOTE>},
                 {"expel", "RESIDENT PLAYER", "throws out of the resident's guild", towardPlayer<EXPEL>},
                 {"challenge", "RESIDENT PLAYER", "challenges to a duel", towardPlayer<CHALLENGE>},
                 {"boast", "RESIDENT PLAYER", "tells of a found item", towardPlayer<boastOfFind>},
                 {"attack", "RESIDENT PLAYER", "fights the player's team in the arena", towardPlayer<attackInArena>}},
});

}  // namespace

}  // namespace world
