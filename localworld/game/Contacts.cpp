// Tells friends and guildmates when a player comes, goes or changes, and fires the pushes that no rule brings about.
#include "localworld/game/GameServer.h"
#include "localworld/game/Residents.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

void tellContacts(const GameServer& server, const Player& player, GameCommand command, const Message& values) {
    for (const auto& other : server.players())
        if (other.get() != &player &&
            (player.friends.count(other->id()) || (player.guild && player.guild == other->guild)))
            GameServer::tell(*other, GAME_DALC, command, values);
}

void announceLogin(GameServer& server, Player& player, Message&) {
    tellContacts(server, player, GameCommand::PLAYER_LOGIN, idOf(player));
}

void announceLogout(GameServer& server, Player& player) {
    tellContacts(server, player, GameCommand::PLAYER_LOGOUT, idOf(player));
}

// The profile as the contacts know it, encoded.
struct KnownProfile {
    std::string encoded;
};

void announceChanges(GameServer& server) {
    for (const auto& player : server.players()) {
        // The time since the last login grows by itself.
        const std::string now = player->profile().put(USER_ONLINE, true).put(CHARACTER_LOGIN_MILLISECONDS, 0).encode();
        const std::string known = std::exchange(player->state<KnownProfile>().encoded, now);
        if (!known.empty() && known != now)
            tellContacts(server, *player, GameCommand::PLAYER_UPDATE, player->profile());
    }
}

std::string offerDungeon(GameServer& server, std::istream& words) {
    const Player& player = readPlayer(server, words);
    GameServer::tell(player, GAME_DALC, GameCommand::RECONNECT_DUNGEON,
                     Message().put(SERVER_RECONNECT_ID, readRest(words)));
    return "";
}

const Feature CONTACTS({
    .login = announceLogin,
    .logout = announceLogout,
    .tick = announceChanges,
    .commands = {{"reconnect", "PLAYER INSTANCE", "says that a dungeon run waits there", offerDungeon}},
});

}  // namespace

}  // namespace world
