// Opens the enchants from anywhere in the game.
#pragma once

class GameScreen;

void showEnchantsWindow(GameScreen* parent = nullptr);
