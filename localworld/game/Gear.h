// What a player's equipment, runes, enchants and mount give in a fight.
#pragma once

#include <pugixml.hpp>
#include <vector>

#include "localworld/game/Items.h"

namespace world {

class Player;
class Rules;

// The row of the item that an upgraded one was first made of, or the item's own. Rows of higher ranks hold only stats.
pugi::xml_node originOf(const Rules& rules, const Item& item);

struct Gear {
    Gear(const Rules& rules, const Player& player);

    double power = 0, stamina = 0, agility = 0;
    // The rows with the abilities and modifiers of the worn pieces, and those of everything else.
    std::vector<pugi::xml_node> pieces, extras;

private:
    void addEquipment(const Rules& rules, const Player& player);
    void addEnchants(const Rules& rules, const Player& player);
    void addMount(const Rules& rules, const Player& player);
    void addBonuses(pugi::xml_node book, const std::vector<int>& ids);
};

}  // namespace world
