// Opens the windows of timed events from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class CharacterData;
class GameScreen;

void showPvPWindow();
void showRiftWindow(GameScreen* parent = nullptr);
void showGauntletWindow(GameScreen* parent = nullptr);
// A player without a guild gets the window that finds one.
void showGvGWindow();
// Opens at a node of the expedition, unless `nodeID` is -1.
void showGvEWindow(int nodeID = -1);
// Opens at the node that was entered last, and forgets that node.
void showGvEWindowAfterRun();
void showInvasionWindow(GameScreen* parent = nullptr);
void showLeaderboardWindow();
// Opens the ranking of one event, unless a ranking is open. `type` is that of EventRef.
void showEventLeaderboardWindow(int type, int eventID);
// Opens the rankings of a type in place of its window. `board` is a LeaderboardDALC::Type.
void showEventRanks(GameScreen& parent, int type, int board);
// The profile of an opponent in the open window of targets; null if there is none.
Ref<CharacterData> findEventTarget(int charID);
