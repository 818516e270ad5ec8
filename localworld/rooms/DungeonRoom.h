// A run through a dungeon, by one player and a party. The client tells what it uses; all else happens here.
//
//   DungeonRoom::open(server, player, {.type = DungeonRoom::RAID, .dungeon = row, .teammates = request.get(TEAMMATES),
//                                      .rules = difficultyRow, .cost = {{SHARDS, CURRENCY, 1}},
//                                      .completed = [](Player& player) { …; return rewards; }});
#pragma once

#include <functional>
#include <pugixml.hpp>

#include "localworld/game/Fight.h"
#include "localworld/game/Room.h"
#include "localworld/rooms/FloorPlan.h"

namespace world {

class DungeonRoom : public Room {
public:
    enum Type { ZONE = 1, RAID, RIFT, GVE };

    struct Run {
        Type type;
        // A row of the dungeon table; see row().
        pugi::xml_node dungeon;
        Messages teammates = {};
        // The row with the team rules and the modifiers.
        pugi::xml_node rules = {};
        // Taken from the player once all else is in order.
        Items cost = {};
        // Multiplies the dungeon's own strength.
        double strength = 1;
        // The name of a floor plan, in place of those that the dungeon's row lists.
        std::string plan = {};
        // More keys for the message that starts the run.
        Message scene = {};
        // Called when the goal is reached. Returns the rewards, which the room then gives.
        std::function<Items(Player& player)> completed = {};
    };

    // A dungeon by its link or by its place in the table; empty if there is none.
    static pugi::xml_node row(const Rules& rules, const std::string& link);
    static pugi::xml_node row(const Rules& rules, int id);

    // Throws a Refusal for a run that cannot begin. Otherwise the player is let in just after the request's reply.
    static void open(GameServer& server, Player& player, Run run);
    // After a login. Brings the player to the town and offers a run that a lost connection has interrupted; at the
    // login after that offer, brings him back into the run.
    static void welcome(GameServer& server, Player& player);
    // Ends an interrupted run, if there is one.
    static void giveUp(Player& player);

    DungeonRoom(GameServer& server, Player& player, Run run);

    void onRequest(Player& player, const Message& message) override;
    void onChanged(const Player& player) override;
    void refuse(const Player& player, int action, const Refusal& refusal) override;

private:
    using Place = FloorPlan::Place;

    // Messages of a dungeon do not name their room.
    Message signature() const override { return {}; }

    void furnish();
    std::vector<Place> placesOf(char sign) const;
    Message objectFor(char sign);
    pugi::xml_node enemyRow(const Message& object) const;
    double strength() const;
    Items nextFind();
    Items loot(int count) const;

    void bringIn();
    Message partyRecord(const Player& owner, Place place, const std::vector<Fighter>& party) const;
    Message memberRecord(const Fighter& fighter) const;
    void tellValues(bool display);

    void activate(const Message& request);
    void useShrine();
    void collect(const Message& object, const Message& request);
    void payMerchant(const Item& offer, const Message& request);
    void removeObject(bool used);
    void reorder(const std::vector<int>& order);
    void usePotion(const Item& potion, int index);

    void fight(Place place);
    int wildFamiliar(pugi::xml_node enemy) const;
    Items prize(pugi::xml_node enemy, const Fight::Outcome& outcome) const;
    void afterFight(Place place, const Fight::Outcome& outcome);
    void complete();
    void end();

    GameServer& _server;
    Player& _player;
    const Run _run;
    const FloorPlan _plan;
    // In the order of the formation.
    std::vector<Fighter> _party;
    // What the client has been told that the player wears.
    std::vector<int> _worn;
    // The keys of each room's object.
    std::map<Place, Message> _objects;
    Items _finds;
    // Where the party was when it last used something, and all rooms on its ways.
    Place _here;
    std::set<Place> _walked;
    // A resident who stands in the dungeon until the first battle is won.
    const Player* _company = nullptr;
    bool _lost = false;
};

}  // namespace world
