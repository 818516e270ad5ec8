// Opens the windows of familiars from anywhere in the game.
#pragma once

class GameScreen;

void showFamiliarsWindow();
// Opens nothing for an unknown id.
void showFamiliar(int familiarID);
void showFamiliarStableWindow(GameScreen* parent = nullptr);
