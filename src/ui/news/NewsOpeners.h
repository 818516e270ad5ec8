// Opens the news from anywhere in the game.
#pragma once

class GameScreen;

void showNewsWindow(GameScreen* parent = nullptr);
