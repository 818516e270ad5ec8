// The world's residents and what they do.
#pragma once

#include <string>

#include "runtime/base/Object.h"

namespace world {

class GameServer;
class Player;

// Creates the residents and their guilds.
void settle(GameServer& server);
// Gives a new player some residents as friends, and a friend request.
void introduce(GameServer& server, Player& player);
// Makes a player the veteran: high in level, and owning some of everything.
void season(GameServer& server, Player& player, const std::string& name = "Maren");

// While this object lives, the residents walk about the town, talk, change clothes, and log in and out. One fishes.
class Bustle : public Object {
public:
    explicit Bustle(GameServer& server) : _server(server) {}

private:
    void created() override;
    void wait();
    void stir();
    void tick();

    GameServer& _server;
    Ref<Object> _angler;
};

}  // namespace world
