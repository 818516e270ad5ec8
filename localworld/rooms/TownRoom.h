// The town, the guild's hall and the fishing place: where players see each other walk and fish.
#pragma once

#include <map>

#include "localworld/game/Room.h"

namespace world {

class TownRoom : public Room {
public:
    // Lets the player into a room of the instance table, by default the first, and gives what his client is told of it.
    static Message arrive(GameServer& server, Player& player, int instance = 0);
    // The same for one who has not asked.
    static void bring(GameServer& server, Player& player);

    TownRoom(const GameServer& server, int instance);

    void onRequest(Player& player, const Message& message) override;

private:
    // Where somebody stands, and what he does there.
    struct Place {
        int tile = 0;
        bool flipped = false;
        Message fishing = {};
    };

    Message entry() const;
    Message record(const Player& player) const;
    void onEntered(Player& player) override;
    void onLeft(Player& player) override;
    Message cast(Place& place, const Message& message) const;
    Message haul(Player& player, Place& place, const Message& message) const;

    const GameServer& _server;
    const int _instance;
    std::map<const Player*, Place> _places;
};

}  // namespace world
