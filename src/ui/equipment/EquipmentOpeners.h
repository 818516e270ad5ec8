// Opens the windows of equipment from anywhere in the game.
#pragma once

#include <vector>
#include "runtime/base/Object.h"

class EquipmentRef;
class GameScreen;

// Lists what fits into a slot.
void showEquipmentWindow(int slot, GameScreen* parent = nullptr);
// Lists the looks that a worn piece can take; with null, those of mounts.
void showCosmeticsWindow(const Ref<EquipmentRef>& piece);
// In place of the craft window, if that is open. `currencies` are the tiles to keep in sight.
void showEquipmentUpgradeWindow(const Ref<EquipmentRef>& piece, const std::vector<int>& currencies);
