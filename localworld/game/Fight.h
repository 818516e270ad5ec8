// A battle as its players take part in it: whose turn it is, reserves, captures, the end and its prizes. Fighters that
// no connected player controls act at once.
//
//   make<Fight>(server, Fight::GAUNTLET, Message().put(EVENT_ID, id), Fighter::party(server, player, mates, eventRow),
//               enemies, Fight::Options{.over = [](Player& player, const Fight::Outcome& outcome) { … }})->start();
#pragma once

#include <array>
#include <functional>

#include "localworld/game/Arena.h"

namespace world {

class Fight : public Object {
public:
    enum Type { ZONE = 1, PVP, DUEL, RAID, RIFT, GAUNTLET, GVG, INVASION, BRAWL, TEST, GVE };
    using Waves = std::vector<std::vector<Fighter>>;

    // How it has gone for one player.
    struct Outcome {
        bool won;
        // How many waves of the other side have been beaten.
        int waves;
        // How many times as often as without bonuses an item is found.
        double finds;
        // Everybody by index as they are now; the first attackers come first, in the order in which they were given.
        std::vector<Fighter> fighters;
        // For replay().
        Message recording;
    };

    struct Options {
        // The groups that take the place of a side, one after another, when it has fallen.
        Waves attackerReserves = {}, defenderReserves = {};
        bool allowSwitch = true;
        // What a player gets, gold and experience included, before the bonuses to these. By default it follows from the
        // enemies who have fallen.
        std::function<Items(Player& player, const Outcome& outcome)> prize = {};
        // A row with modifiers that count for the prize like the player's own.
        pugi::xml_node rules = {};
        // Called once for each player, also for one who quits or disconnects.
        std::function<void(Player& player, const Outcome& outcome)> over = {};
        // Plays before the first turn.
        std::function<void(Arena& arena)> opening = {};
        // The number that an invasion shows for its first wave.
        int firstWave = 1;
    };

    // `scene` holds the keys of the dungeon, event or brawl in which it takes place.
    Fight(GameServer& server, Type type, const Message& scene, const std::vector<Fighter>& attackers,
          const std::vector<Fighter>& defenders);
    Fight(GameServer& server, Type type, const Message& scene, const std::vector<Fighter>& attackers,
          const std::vector<Fighter>& defenders, Options options);

    // Shows the battle to the connected players who control somebody in it, and begins.
    void start();
    // False until the fight is over.
    bool attackersWon() const { return _attackersWon; }
    // All that has happened so far, and the way to show it again.
    Message recording() const;
    static void replay(const Player& player, const Message& recording);

    // The players' requests. Each is answered by a queue, which is empty if nothing came of it.
    void useAbility(const Player& player, int ability, int target);
    void playTurn(const Player& player, bool enrage);
    void enrage(const Player& player);
    void usePotion(Player& player, int target, int item);
    void order(const Player& player, const std::vector<int>& indices);
    void decline(const Player& player, int index);
    void results(Player& player);
    void quit(Player& player);
    // Returns the reply with the player's gold and credits; the queue follows it.
    Message capture(Player& player, int index, int service, int currency, int cost);
    // Takes out a player who is gone. The fight goes on for the others.
    void leave(Player& player);

private:
    struct Side {
        Waves reserves;
        int total = 0, wavesLost = 0;
    };

    void flush();
    void answer(const Player& player);
    Fighter* turnOf(const Player& player);
    Fighter* offered(const Player& player, int index) const;
    bool attacks(const Player& player) const;
    Message poolOf(bool attacker) const;
    void tellPools();

    void proceed();
    bool replaceFallen(bool attacker);
    void awaitPlayer();
    void forfeit(bool attacker);
    void finish();
    void release(Fighter& familiar);
    double bonus(const Player& player, const std::string& type) const;
    Outcome outcomeFor(const Player& player) const;
    Items standardPrize(const Player& player, const Outcome& outcome) const;
    void award(Player& player, BattleAction action);
    void dismiss(Player& player);

    GameServer& _server;
    const Type _type;
    const Options _options;
    Arena _arena;
    // By whether they attack.
    std::array<Side, 2> _sides;
    std::array<int, 2> _poolsTold{};
    Message _entry;
    Messages _history;
    std::vector<Player*> _players;
    int _current = -1, _turn = 0;
    bool _started = false, _over = false, _attackersWon = false;
};

}  // namespace world
