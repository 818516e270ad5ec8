// Opens the fishing windows from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class GameScreen;
class Instance;
class InstanceObject;
class ItemRef;

void showFishingWindow(GameScreen* parent = nullptr);
void showFishingShop(GameScreen* parent = nullptr);
void showFishingMode();
bool fishingShopSells(const ItemRef& item);
// The controls of RoomMode::FISHING, which get the room's back and forward keys. `spot` is the last object used.
Ref<GameScreen> makeFishingInterface(Instance& room, InstanceObject* spot);
void showFishingEventWindow(GameScreen* parent = nullptr);
// Lets the fishing window, if it is open, show its next hint.
void checkFishingWindowTutorial();
