// What enemies drop and what boxes hold.
#pragma once

#include <pugixml.hpp>
#include <string_view>

#include "localworld/game/Items.h"

namespace world {

class GameServer;
class Rules;

constexpr int ANY_TIER = 0;

// Adds to the stack of the same item, or else begins a new one.
void addToStacks(Items& stacks, const Item& added);

// Draws gear, materials and consumables. The gear is of the place's tier, where there is such gear.
Items drawLoot(const GameServer& server, int count, int tier);

// Draws ids from a book's bonuses of one rarity: as many as `range` allows by its modsMin and modsMax.
std::vector<int> drawBonuses(const GameServer& server, const char* book, std::string_view rarity, pugi::xml_node range);

// All that a box can give, always in the same order; empty for what is no box.
Items contentsOf(const Rules& rules, const Item& box);
// Opens as many boxes as the stack has, by their published odds. Equal finds come as one stack.
Items openBoxes(const GameServer& server, const Item& boxes);

}  // namespace world
