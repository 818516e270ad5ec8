// Lets one resident fish at the shore whenever she is online, through the same room actions as a player.
#pragma once

#include "localworld/game/Player.h"

namespace world {

class GameServer;

class Angler : public Object {
public:
    Angler(GameServer& server, Player& resident) : _server(server), _resident(resident) {}

private:
    void created() override { goOn(); }
    // Takes the next step of a turn, and waits for the one after it.
    void goOn();
    void arrive();
    void act(int step);
    bool watched() const;

    GameServer& _server;
    Player& _resident;
    int _step = 0;
};

}  // namespace world
