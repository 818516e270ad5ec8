// What a guild and its members earn: experience, levels and points for the one, honor for the others.
#pragma once

#include <cstdint>
#include <map>

#include "localworld/game/Archive.h"

namespace world {

class GameServer;
class Guild;
class Player;

// The state of a player, who keeps it from one guild to the next.
struct Honor {
    static constexpr const char* NAME = "honor";
    void keep(Archive& archive) { archive("amount", amount); }
    int amount = 0;
};

// The state of a guild: the experience that it has from each player, former members included.
struct Contributions {
    static constexpr const char* NAME = "contributions";
    void keep(Archive& archive) { archive("byPlayer", byPlayer); }
    std::map<int, std::int64_t> byPlayer;
};

std::int64_t guildExperienceOf(int level);
// Gives the player's guild experience. Each new level brings points and is announced to the members.
void contribute(const GameServer& server, const Player& player, std::int64_t experience);

}  // namespace world
