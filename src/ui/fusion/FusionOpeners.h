// Opens the fusion window from anywhere in the game.
#pragma once

class GameScreen;

void showFusionWindow(GameScreen* parent = nullptr);
