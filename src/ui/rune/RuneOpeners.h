// Opens the rune slots from anywhere in the game.
#pragma once

class CharacterData;
class GameScreen;

void showRunesWindow(GameScreen* parent = nullptr);
// Shows a player's runes, which cannot be changed there, on the layer of `parent`.
void showPlayerRunes(const CharacterData& player, GameScreen* parent);
