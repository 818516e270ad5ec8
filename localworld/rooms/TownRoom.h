// The town, the guild's hall and the fishing place: where players see each other walk and fish.
#pragma once

#include <map>

#include "localworld/game/Room.h"

namespace world {

class Guild;

class TownRoom : public Room {
public:
    // Moves the player into a room of the instance table, by default the first, and returns the message for entering
    // it.
    static Message arrive(GameServer& server, Player& player, int instance = 0);
    // Moves the player into the first room without a request, by a push.
    static void bring(GameServer& server, Player& player);

    // Sends a change of decoration to the other players in a guild's hall.
    static void updateHall(const GameServer& server, const Guild& guild, const Player& by);

    TownRoom(const GameServer& server, int instance, const Guild* guild);

    // Walks a resident to a free place, unless he is fishing.
    void stroll(Player& player);
    bool isFishing(const Player& player) const;

    void onRequest(Player& player, const Message& message) override;
    void onChanged(const Player& player) override;

private:
    // A player's tile and fishing state.
    struct Place {
        int tile = 0;
        bool flipped = false;
        Message fishing = {};
        // The looks that were last sent to the others.
        std::string looks = {};
    };

    Message entry() const;
    // A tile where players arrive, a free one beside a tile, and one for a resident.
    int spawn() const;
    int beside(int tile) const;
    int nearby() const;
    bool within(int tile, int other, int columns, int rows) const;
    bool crowded(int tile) const;
    Message record(const Player& player) const;
    void onEntered(Player& player) override;
    void onLeft(Player& player) override;
    Message cast(Player& player, Place& place, const Message& message) const;
    Message haul(Player& player, Place& place, const Message& message) const;

    const GameServer& _server;
    const int _instance, _rows;
    const std::vector<int> _spawns;
    // The guild whose hall this is, or null.
    const Guild* const _guild;
    std::map<const Player*, Place> _places;
};

}  // namespace world
