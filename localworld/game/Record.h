// The figures that the info window shows of a player.
#pragma once

#include "localworld/game/Fight.h"
#include "localworld/game/Player.h"

namespace world {

inline void countInRecord(Player& player, ServerConstants::IntKey figure, int by = 1) {
    player.put(figure, player.get(figure) + by);
}
// Counts the win or loss, and what the player's side has dealt and taken.
void recordFight(Player& player, Fight::Type type, bool attacker, const Fight::Outcome& outcome);
// All figures, with the time played until now.
Message recordOf(Player& player);

}  // namespace world
