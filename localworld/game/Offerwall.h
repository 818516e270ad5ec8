// The credits that a player has earned on the offer wall. The console grants them, as a partner would.
#pragma once

#include <ctime>

#include "localworld/game/Archive.h"

namespace world {

struct OfferwallLog {
    static constexpr const char* NAME = "offerwall";
    void keep(Archive& archive) { archive("offers", offers); }

    // Returns the new entry, which is not looted yet.
    Message& add(int credits, std::time_t date);

    // In the form in which the admin console lists them.
    Messages offers;
};

}  // namespace world
