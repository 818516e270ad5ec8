// Counts what players do toward their daily quests.
#pragma once

namespace world {

class GameServer;
class Player;

// In the order of the rows of DailyQuestBook.xml that ask for them.
enum class Deed { FIGHT_WON, DUNGEON_COMPLETED, FISH_CAUGHT, ARENA_WON, SHORE_VISITED, BOSS_BEATEN };

// Pushes the player's quests if that changes one of them.
void countDeed(const GameServer& server, Player& player, Deed deed, int times = 1);

}  // namespace world
