// Decides what takes the bait.
#pragma once

#include "localworld/game/Player.h"

namespace world {

class GameServer;

// Returns the position of a row of the catch table. `record` names the gear and the distance of the cast.
int drawBite(const GameServer& server, Player& player, const Message& record);

}  // namespace world
