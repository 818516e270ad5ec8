// A run through a dungeon, by one player and his party. He says which way he has gone and what he uses there; all else
// happens here.
#pragma once

#include <map>
#include <pugixml.hpp>

#include "localworld/game/Fighter.h"
#include "localworld/game/Room.h"

namespace world {

class DungeonRoom : public Room {
public:
    enum Type { ZONE = 1, RAID, RIFT, GVE };

    // Lets the player in a moment from now, when he has been told that he may. `scene` holds the keys of the place on
    // the zone map, if that is where he comes from, and `rewards` what lies at the end.
    static void open(GameServer& server, Player& player, Type type, const std::string& dungeon,
                     const Messages& teammates, const Message& scene = {}, const Items& rewards = {});

    DungeonRoom(GameServer& server, Type type, pugi::xml_node row, std::vector<Fighter> party, const Message& scene,
                const Items& rewards);

    void onRequest(Player& player, const Message& message) override;
    void onFightOver(Player& player, bool won, const std::vector<Fighter>& fighters) override;

private:
    using Place = std::pair<int, int>;  // row and column

    void lay();
    Message entry(const Player& player);
    Message object(char sign);

    void activate(Player& player, const Message& message);
    void fight(Player& player, int enemy, bool boss);
    void shop(Player& player, const Message& message);
    void removeObject(bool used);
    void tellValues(const Player& player, bool display);
    void usePotion(Player& player, const Message& message);
    void complete(Player& player);
    void leaveForTown(Player& player);

    GameServer& _server;
    const Type _type;
    const pugi::xml_node _row;
    std::vector<Fighter> _party;
    const Message _scene;
    const Items _rewards;
    std::map<Place, Message> _nodes;
    Place _here, _goal;
};

}  // namespace world
