// The floor plans of dungeons, drawn as text. A dungeon's row names those that it may have.
#pragma once

#include <map>
#include <set>
#include <string>

namespace world {

struct FloorPlan {
    // Row and column.
    using Place = std::pair<int, int>;

    struct Cell {
        // S the start, G the goal, e any enemy, a digit the enemy of that number, t a chest, T a locked one, x a chest
        // that appears when the goal is reached, h a shrine, c coins, u a purse that flies to the party, l a heap of
        // loot, m a merchant, M one who blocks his tile, a an advert, p another party, and . nothing.
        char sign;
        bool up, down, left, right;
    };

    // Throws a Refusal for an unknown name.
    static FloorPlan named(const std::string& name);
    static std::set<std::string> names();

    int rows = 0, columns = 0;
    std::map<Place, Cell> cells;
};

}  // namespace world
