// A room in which players gather for a brawl.
#pragma once

#include <set>

#include "localworld/game/Request.h"

namespace world {

struct Brawl {
    // The room as it is sent to clients.
    Message record(const GameServer& server) const;

    Message values;
    int leader = 0;
    std::vector<int> slots;  // character ids, 0 for nobody
    std::set<int> ready;
};

}  // namespace world
