// Opens the raid window from anywhere in the game.
#pragma once

class GameScreen;

void showRaidWindow(GameScreen* parent = nullptr);
