// One who fights: a player, a familiar, or somebody who lives in a dungeon. What a party has suffered in one battle it
// takes into the next.
#pragma once

#include <vector>

#include "localworld/game/Player.h"

namespace world {

class GameServer;

struct Fighter {
    enum Type { PLAYER = 1, NPC, FAMILIAR };
    static constexpr int FULL_METER = 100;

    static Fighter ofPlayer(const GameServer& server, const Player& player);
    // Familiars are as strong as a share of their owner, the others as strong as told.
    static Fighter ofFamiliar(const GameServer& server, int familiar, const Player& owner);
    static Fighter ofNpc(const GameServer& server, int npc, double strength);
    // Those who are met together.
    static std::vector<Fighter> encounter(const GameServer& server, const std::string& link, double strength);
    // The player, and whom he has chosen to come along.
    static std::vector<Fighter> party(const GameServer& server, const Player& player, const Messages& teammates);

    bool alive() const { return health > 0; }
    double strength() const { return power + stamina + agility; }
    void heal(int points);

    int id = 0;
    Type type = NPC;
    int index = 0;
    int power = 1, stamina = 1, agility = 1;
    int health = 1, healthTotal = 1;
    int meter = 0, potions = 3;
    std::vector<int> abilities;
    bool attacker = true;
    // The player who decides for it, or 0.
    int controller = 0;
    // What it can be caught as, or 0.
    int familiar = 0;
    // Milliseconds of battle time until its turn.
    int wait = 0;
};

}  // namespace world
