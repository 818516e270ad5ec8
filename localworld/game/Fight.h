// A battle. Whoever is not led by a player acts at once; the players are told what has happened, and asked when it is
// their turn.
#pragma once

#include "localworld/game/Fighter.h"

namespace world {

class Fight : public Object {
public:
    enum Type { ZONE = 1, PVP, DUEL, RAID, RIFT, GAUNTLET, GVG, INVASION, BRAWL, GVE = 11 };

    // `scene` says where it takes place: the keys of a dungeon, an event or a brawl.
    Fight(GameServer& server, Type type, const Message& scene, std::vector<Fighter> attackers,
          std::vector<Fighter> defenders);

    // Shows the battle to all players who lead somebody in it, and begins.
    void start();
    void useAbility(const Player& player, int ability, int target);
    void usePotion(Player& player, int target, int item);
    void playTurn(const Player& player);
    void order(const std::vector<int>& indices);
    void quit(Player& player);
    // Gives what the player has left.
    Message capture(Player& player, int index, int service, int currency, int cost);
    void decline(int index);
    void results(Player& player);
    // Ends it for one of them.
    void leave(Player& player, bool won);

private:
    // Tells all players what has happened since the last time.
    void flush();
    Message& note(int action);

    Fighter* find(int index);
    // The one whose turn it is, if this player leads it.
    Fighter* turnOf(const Player& player);
    std::vector<Fighter*> side(bool attacker);
    bool lost(bool attacker) { return side(attacker).empty(); }

    void nextTurn();
    void act(Fighter& fighter, int ability, int target);
    void hit(Fighter& fighter, Fighter& target, int action, int value);
    void finish();

    GameServer& _server;
    const Type _type;
    const Message _scene;
    std::vector<Fighter> _fighters;
    std::vector<Player*> _players;
    Messages _news;
    int _current = -1;
    bool _over = false;
};

}  // namespace world
