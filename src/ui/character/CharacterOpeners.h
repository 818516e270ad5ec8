// Opens the windows that show a character from anywhere in the game.
#pragma once

#include <string>

class GameScreen;
class Message;

void showCharacterWindow();
// Returns null while the window is not open.
GameScreen* findCharacterWindow();
// Returns the window, for those who wait for its Event::CLOSE.
GameScreen* showCharacterStatWindow();
void showCharacterCustomizeWindow();
// Gives the character the unspent points and the three stats that a reply names.
void applyStats(const Message& reply);
// Opens a player's profile, by `name` if `charID` is 0. A `layer` of -1 is the usual one.
void showPlayer(int charID, int layer = -1, const std::string& name = {});
// Opens the window for name and looks if the player must go through it. Returns whether it did.
bool checkCharacter();
// Stops checkCharacter() from asking again before the next room, after the server has refused the player's choice.
void postponeCharacterCheck();
