// Lets the world's own people do what players do, through the same handlers.
#pragma once

#include <functional>

#include "localworld/game/Feature.h"
#include "localworld/game/Request.h"
#include "server/Family.h"

namespace world {

// Runs a request of `resident` that names `other`, who must be connected. Throws the handler's Refusal.
void actToward(GameServer& server, Player& resident, const Player& other, Family family, int command);

// Runs an action of a resident, and ignores a Refusal.
void attempt(const std::function<void()>& act);

// A console command that reads a resident and a player, and calls ACT with the server and both.
template <auto ACT>
std::string towardPlayer(GameServer& server, std::istream& words) {
    Player& resident = readPlayer(server, words);
    ACT(server, resident, readPlayer(server, words));
    return "";
}

// The kinds of banner that only the server's notification brings.
enum class Notification {
    MESSAGE = 0,
    ITEM_OBTAIN = 4,
    PVP_WIN,
    PVP_LOSE,
    GUILD_LEVEL,
    GUILD_INVITE,
    BRAWL_INVITE = 19
};
void notify(const Player& player, Notification type, const Player& sender, const std::string& data);

}  // namespace world
