// Opens the brawl windows from anywhere in the game.
#pragma once

class GameScreen;

void showBrawlWindow(GameScreen* parent = nullptr);
