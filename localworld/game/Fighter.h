// One who fights: a player, a familiar, or an enemy.
#pragma once

#include <map>
#include <pugixml.hpp>
#include <vector>

#include "localworld/game/Player.h"

namespace world {

class GameServer;

// The values of TEAMMATE_TYPE.
constexpr int TEAMMATE_PLAYER = 1, TEAMMATE_FAMILIAR = 2;

struct Fighter {
    enum Type { PLAYER = 1, NPC, FAMILIAR };
    static constexpr int FULL_METER = 100;

    // A chance in percent that one of some abilities follows the fighter's own.
    struct Trigger {
        double chance;
        std::vector<int> abilities;
    };

    static Fighter ofPlayer(const GameServer& server, const Player& player);
    // A familiar has a share of its owner's stats.
    static Fighter ofFamiliar(const GameServer& server, int familiar, const Player& owner);
    static Fighter ofNpc(const GameServer& server, int npc, double strength);
    // A familiar on the enemy's side, which can be captured when it is beaten.
    static Fighter ofWildFamiliar(const GameServer& server, int familiar, double strength);
    // The enemies of an encounter.
    static std::vector<Fighter> encounter(const GameServer& server, const std::string& link, double strength);
    // The player's team in the order of `teammates`, the player first unless listed. `rules` is the row whose
    // attributes give the slots, the stat balance and the familiar multiplier.
    static std::vector<Fighter> party(const GameServer& server, const Player& player, const Messages& teammates,
                                      pugi::xml_node rules = {});

    bool alive() const { return health > 0; }
    double strength() const { return power + stamina + agility; }
    // Milliseconds of battle time between two turns.
    int cooldown() const;
    // The sum of the modifiers of a type, by its name in the tables.
    double modifier(const std::string& type) const;
    // Multiplies the three stats, and restores full health.
    void scale(double factor);
    void heal(int points);
    // Takes over what lasts from one fight of a dungeon run to the next.
    void carryOver(const Fighter& after);

    int id = 0;
    Type type = NPC;
    int index = 0;
    int power = 1, stamina = 1, agility = 1;
    int health = 1, healthTotal = 1, shield = 0, shieldTotal = 0;
    int meter = 0, potions = 3;
    // Damage taken that can be turned into a harder blow, and what has been turned already.
    int rage = 0, fury = 0;
    // The health lost and regained in this fight.
    std::int64_t damageTaken = 0, healingTaken = 0;
    std::vector<int> abilities;
    // How often each ability with a limit has been used.
    std::map<int, int> uses;
    std::map<std::string, double> modifiers;
    std::vector<Trigger> triggers;
    bool attacker = true;
    // The id of the player who controls this fighter, or 0.
    int controller = 0;
    // The familiar that it can be captured as, or 0. A stubborn one can only be bribed.
    int familiar = 0;
    bool stubborn = false;
    // Milliseconds of battle time until its turn, and the turns that it may take right after that.
    int wait = 0, moreTurns = 0;
};

}  // namespace world
