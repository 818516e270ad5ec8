// Opens the windows of the player's mounts from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class GameScreen;
class MountData;

// Lists the player's mounts, for the town's prop.
void showMounts(GameScreen* parent = nullptr);
// Lists the player's mounts for changing and riding, without the feature's intro.
void showMountSelectWindow(GameScreen* parent = nullptr);
// Shows one mount at a tier. With `fromSelection`, in place of the open list of mounts.
void showMountWindow(const Ref<MountData>& mount, int tier, bool fromSelection);
