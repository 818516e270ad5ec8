// A room in which players gather for a brawl, and its rules. Players act on it through requests, residents directly.
// Whatever is not allowed throws a Refusal.
#pragma once

#include <map>
#include <pugixml.hpp>
#include <set>

#include "localworld/game/Request.h"
#include "runtime/base/Object.h"
#include "server/BrawlConstants.h"

namespace world {

class Brawl : public Object {
public:
    // The rows of the brawl table for which a room is opened.
    struct Choice {
        int brawl, tier;
        // The id among all difficulties, not the position in the tier.
        int difficulty;
    };

    // Opens a public room, led by `leader`.
    static Brawl& open(GameServer& server, Player& leader, const Choice& choice);
    // By index.
    static const std::map<int, Ref<Brawl>>& all(const GameServer& server);
    // The room in which the player has a slot, or null.
    static Brawl* of(const GameServer& server, const Player& player);
    // Takes the player out of any room. A room that loses its last real player closes.
    static void leave(GameServer& server, const Player& player);

    Brawl(GameServer& server, int index, const Choice& choice);

    GameServer& server;
    const int index;

    // As the client reads it.
    Message record() const;
    Player& leader() const;
    std::vector<Player*> members() const;
    int freeSlots() const { return int(std::ranges::count(_slots, 0)); }
    bool hasRealPlayer() const;
    bool isReady(const Player& member) const;
    bool allReady() const;
    // Whether some of its players are in its battle, or have not yet said if they regroup.
    bool fighting() const { return !_fighters.empty(); }
    // Whether searches find it.
    bool listed() const;
    // Whether the player has completed the land that its tier asks for.
    bool unlockedFor(const Player& player) const;
    bool wasKicked(const Player& player) const;

    void join(Player& player);
    // Brings a member back after the battle.
    void rejoin(const Player& member);
    // For a member who turns to something else after the battle: gives up the slot.
    void declineRegroup(const Player& member);
    void setReady(Player& member, bool ready);
    void say(Player& member, const std::string& text);
    void invite(const Player& member, Player& guest, const std::string& instance);

    // Only for the leader.
    void kick(const Player& leader, const Player& member);
    void reorder(const Player& leader, const std::vector<int>& slots);
    void setRules(const Player& leader, const Message& rules);
    void start(const Player& leader);

private:
    void requireLeader(const Player& player) const;
    void requireFit(Player& player) const;
    int energy() const { return _difficulty.attribute("energy").as_int(); }
    void remove(const Player& member);
    void tell(BrawlCommand command, const Message& values) const;
    void changed();

    const pugi::xml_node _brawl, _tier, _difficulty;
    // All of the record but leader and players.
    Message _values;
    int _leader = 0;
    // Character ids; 0 for an empty slot.
    std::vector<int> _slots;
    std::set<int> _ready, _invited, _kicked, _fighters;
};

}  // namespace world
