// Opens the zone map from anywhere in the game, and the windows of its nodes.
#pragma once

#include "runtime/base/Object.h"

class GameScreen;
class Request;
class ZoneNodeDifficultyRef;
class ZoneNodeRef;

// With `defeated`, the map gives its hint for a lost run.
void showZoneWindow(bool defeated = false);
// Opens the window that fits the player's progress at the node, in place of the map.
void showZoneNodeWindow(const Ref<ZoneNodeRef>& node, GameScreen& map);
// Lets the player choose a team if the entry has room for one, and asks the server for the run.
void enterZoneNode(const Ref<ZoneNodeDifficultyRef>& entry, GameScreen& window);
// Waits for the answer to a request for a run. After a success the loading window stays until the run is pushed.
void askToEnterDungeon(GameScreen& window, const Ref<Request>& request);
