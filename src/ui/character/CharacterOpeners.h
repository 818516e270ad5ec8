// Opens the windows that show a character from anywhere in the game.
#pragma once

#include <string>

void showCharacterWindow();
// Opens a player's profile, by `name` if `charID` is 0. A `layer` of -1 is the usual one.
void showPlayer(int charID, int layer = -1, const std::string& name = {});
// Opens the window for name and looks if the player must go through it. Returns whether it did.
bool checkCharacter();
