// All that strengthens a player: what is worn, and the bonuses of potions, of the day and of the guild.
//
// Where the types of bonuses act:
//   in fights            Arena.cpp, and Fighter.cpp for the three stats
//   on what a fight wins Fight::bonus()
//   on energy and so on  Player::timers()
//   for the guild        Guilds.cpp
//   on walking, fishing  the client, and Bites.cpp
#pragma once

#include <pugixml.hpp>
#include <string_view>
#include <vector>

#include "localworld/game/Items.h"

namespace world {

class Player;
class Rules;

// The row of the item that an upgraded one was first made of, or the item's own. Rows of higher ranks hold only stats.
pugi::xml_node originOf(const Rules& rules, const Item& item);

struct Bonuses {
    Bonuses(const Rules& rules, const Player& player);

    // The sum of all modifiers of a type, by its name in the tables.
    double total(std::string_view type) const;

    // What the worn things add to the stats.
    double power = 0, stamina = 0, agility = 0;
    // The rows with the abilities and modifiers of the worn pieces, and those of everything else.
    std::vector<pugi::xml_node> pieces, extras;

private:
    void addEquipment(const Rules& rules, const Player& player);
    void addEnchants(const Rules& rules, const Player& player);
    void addMount(const Rules& rules, const Player& player);
    void addRows(pugi::xml_node book, const std::vector<int>& ids);
};

}  // namespace world
