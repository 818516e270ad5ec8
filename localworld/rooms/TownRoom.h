// The town, the guild's hall and the fishing place: where players see each other walk and fish.
#pragma once

#include <map>

#include "localworld/game/Room.h"

namespace world {

class Guild;

class TownRoom : public Room {
public:
    // Lets the player into a room of the instance table, by default the first, and gives what his client is told of it.
    static Message arrive(GameServer& server, Player& player, int instance = 0);
    // The same for one who has not asked.
    static void bring(GameServer& server, Player& player);

    // Shows the others in a guild's hall what one has changed there.
    static void updateHall(const GameServer& server, const Guild& guild, const Player& by);

    TownRoom(const GameServer& server, int instance, const Guild* guild);

    // Lets one of the world's own people go somewhere.
    void stroll(Player& player);

    void onRequest(Player& player, const Message& message) override;
    void onChanged(const Player& player) override;

private:
    // Where somebody stands, and what he does there.
    struct Place {
        int tile = 0;
        bool flipped = false;
        Message fishing = {};
        // As the others know him.
        std::string looks = {};
    };

    Message entry() const;
    // One of the tiles where players arrive, and one not far from there.
    int spawn() const;
    int nearby() const;
    bool close(int tile, int other) const;
    bool crowded(int tile) const;
    Message record(const Player& player) const;
    void onEntered(Player& player) override;
    void onLeft(Player& player) override;
    Message cast(Place& place, const Message& message) const;
    Message haul(Player& player, Place& place, const Message& message) const;

    const GameServer& _server;
    const int _instance, _rows;
    const std::vector<int> _spawns;
    // Whose hall it is.
    const Guild* const _guild;
    std::map<const Player*, Place> _places;
};

}  // namespace world
