// Opens the windows of familiars from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class GameScreen;
class FamiliarRef;

void showFamiliarsWindow();
// Opens nothing for an unknown id.
void showFamiliar(int familiarID);
void showFamiliarStableWindow(GameScreen* parent = nullptr);
// In place of the list of familiars, if that is open. `currencies` are the tiles to keep in sight.
void showFamiliarWindow(const Ref<FamiliarRef>& familiar, const std::vector<int>& currencies);
