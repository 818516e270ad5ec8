// The fighters of a fight and the rules of what they do to each other. All that happens is written down as the action
// records that clients play back.
#pragma once

#include <deque>

#include "localworld/game/Fighter.h"
#include "localworld/game/Rules.h"
#include "server/BattleAction.h"

namespace world {

class Arena {
public:
    using Fighters = std::vector<Fighter*>;

    explicit Arena(const GameServer& server) : _server(server) {}

    // Puts fighters at the back of a side, and returns their records for the client.
    Messages enter(const std::vector<Fighter>& fighters, bool attacker);
    void remove(const Fighters& fighters);
    // Null for an index that names nobody on the field.
    Fighter* find(int index) const;
    // From the front to the back.
    Fighters side(bool attacker) const;
    Fighters living(bool attacker) const;
    // Everybody who has entered, by index.
    std::vector<Fighter> all() const { return {_fighters.begin(), _fighters.end()}; }

    // Lets time pass until the next turn, and returns whose it is.
    Fighter& beginTurn();
    // Uses an ability and ends the turn. Chance picks an ability or a target that is -1 or not allowed.
    void playTurn(Fighter& fighter, int ability = -1, int target = -1);
    // Turns the fighter's rage into damage for its next blow.
    void enrage(Fighter& fighter);
    // Whether a consumable is a potion that would help the fighter.
    bool canDrink(const Fighter& fighter, const Item& potion) const;
    void drink(Fighter& fighter, const Item& potion);
    // Redistributes the named fighters over the places that they hold. `indices` must be of one side, each once.
    void reorder(const std::vector<int>& indices);
    void setHealth(Fighter& fighter, int health);
    void setMeter(Fighter& fighter, int meter);
    // Both add a health change with the given labels; `action` is the ability action that causes it, or -1.
    void damage(Fighter& target, int points, const Message& labels = {}, int action = -1);
    void restore(Fighter& target, int health, int shield, int action = -1);

    // Adds a record, to which the caller adds its values.
    Message& note(BattleAction action);
    Message& note(BattleAction action, const Fighter& fighter);
    // Returns the records since the last call.
    Messages takeNews() { return std::exchange(_news, {}); }

private:
    using Ability = Rules::Ability;

    bool chance(double percent) const;
    template <class T>
    const T& anyOf(const std::vector<T>& list) const;
    Fighters candidates(const Fighter& user, const Ability& ability) const;
    bool usable(const Fighter& user, int ability) const;
    int chooseAbility(const Fighter& user) const;
    Fighters victims(const Fighter& user, const Ability& ability, const Ability::Blow& blow, int target) const;
    void use(Fighter& user, int ability, int target, bool triggered);
    void attack(Fighter& user, Fighter& aimedAt, int action, double amount);
    void change(Fighter& target, int health, int shield, int value, const Message& labels, int action);
    void noteValues(const Fighter& fighter);

    const GameServer& _server;
    std::deque<Fighter> _fighters;
    // Those on the field, in the order of the client's list.
    Fighters _order;
    Messages _news;
};

}  // namespace world
