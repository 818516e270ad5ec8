// Opens the fishing windows from anywhere in the game.
#pragma once

class GameScreen;
class ItemRef;

void showFishingWindow(GameScreen* parent = nullptr);
void showFishingShop(GameScreen* parent = nullptr);
void showFishingMode();
bool fishingShopSells(const ItemRef& item);
