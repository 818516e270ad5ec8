// What the world remembers of accounts and guilds for its administrators.
#pragma once

#include "localworld/Dates.h"
#include "localworld/game/Items.h"

namespace world {

class Player;

// Of a player or a guild. It dates from its first use.
struct Creation {
    static constexpr const char* NAME = "creation";
    void keep(Archive& archive) { archive("date", date); }

    std::int64_t date = now();
};

// A player's latest login, and what the client has said of itself.
struct LastLogin {
    static constexpr const char* NAME = "lastLogin";
    void keep(Archive& archive) { archive("date", date)("platform", platform)("system", system)("language", language); }

    std::int64_t date = now();
    int platform = 0;
    std::string system, language;
};

struct PurchaseLog {
    static constexpr const char* NAME = "purchases";
    void keep(Archive& archive) { archive("entries", entries); }

    // The oldest first, in the form in which the administrators' console lists them.
    Messages entries;
};

void noteLogin(Player& player, const Message& login);
// `price` is a stack of gold, credits or honor.
void notePurchase(Player& player, const Item& item, const Item& price, const Items& delivery, std::time_t date = now());

}  // namespace world
