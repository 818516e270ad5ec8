// Who is in the world before anybody plays, and what they are up to.
#pragma once

#include "runtime/base/Object.h"

namespace world {

class GameServer;
class Player;

// Brings in a dozen people and the two guilds that they belong to.
void settle(GameServer& server);
// Makes a new player known to some of them.
void introduce(GameServer& server, Player& player);
// Makes a player one who has long been here and owns some of everything.
void season(GameServer& server, Player& player);

// While this lives they are in the town, walk about, talk, change clothes, come and go.
class Bustle : public Object {
public:
    explicit Bustle(GameServer& server) : _server(server) {}

private:
    void created() override;
    void wait();
    void stir();
    void tick();

    GameServer& _server;
};

}  // namespace world
