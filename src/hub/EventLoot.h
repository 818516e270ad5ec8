// Claims the loot that ended events have left for the player, one event at a time.
#pragma once

#include <functional>
#include <optional>

class GameScreen;

// Starts the first claim that is due. Returns whether there was one.
bool checkEventLoot();

// Claims one event's loot for its window, and shows the items. `done` ends with the window. It gets the id of the next
// event with loot or -1, and nothing after a refusal.
void claimEventLoot(GameScreen& window, int eventType, int eventID,
                    std::function<void(std::optional<int> nextID)> done);
