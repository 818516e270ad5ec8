// Opens the rune slots from anywhere in the game.
#pragma once

class GameScreen;

void showRunesWindow(GameScreen* parent = nullptr);
