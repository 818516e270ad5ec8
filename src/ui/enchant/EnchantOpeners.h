// Opens the enchants from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class CharacterData;
class GameScreen;
class EnchantData;

void showEnchantsWindow(GameScreen* parent = nullptr);
// Shows one enchant. With `fromSelection`, in place of the open list of enchants.
void showEnchant(const Ref<EnchantData>& enchant, bool fromSelection);
// Shows a player's enchants, which cannot be changed there, on the layer of `parent`.
void showPlayerEnchants(const CharacterData& player, GameScreen* parent);
