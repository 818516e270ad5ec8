// What administrators have set for each instance of the server. It lasts until the world stops.
#pragma once

#include <cstdint>
#include <functional>

#include "localworld/game/Request.h"

namespace world {

struct Controls {
    bool statisticsDisabled = false, battlesDisabled = false, dungeonsDisabled = false;
    int threadPool = 8;
    // When all players are disconnected, in milliseconds of the world's clock; 0 for never.
    std::int64_t shutdown = 0;
};

Controls& controlsOf(const GameServer& server, const Session& session);
// Changes the controls of the request's instance, or those of all instances if it asks for that.
void changeControls(const Request& request, const std::function<void(Controls&)>& change);

// Throws a Refusal for a request that would begin a battle while battles are switched off. Dungeons have a switch of
// their own, which covers the battles in them.
void checkBattlesEnabled(const GameServer& server, const Session& session, int family, int command);

// Ends a player's connection, if there is one, after the present request has been answered.
void disconnectSoon(const Player& player);

}  // namespace world
