// Opens the windows of timed events from anywhere in the game.
#pragma once

class GameScreen;

void showPvPWindow();
void showRiftWindow(GameScreen* parent = nullptr);
void showGauntletWindow(GameScreen* parent = nullptr);
void showGvGWindow();
// Opens at a node of the expedition, unless `nodeID` is -1.
void showGvEWindow(int nodeID = -1);
void showInvasionWindow(GameScreen* parent = nullptr);
void showLeaderboardWindow();
