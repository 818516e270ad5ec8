#include "ui/fishing/FishingOpeners.h"

#include "ui/dialog/Dialogs.h"
#include "ui/game/GameScreen.h"

void showFishingWindow(GameScreen*) {
    showNotYet();
}

void showFishingShop(GameScreen*) {
    showNotYet();
}

void showFishingMode() {
    showNotYet();
}

bool fishingShopSells(const ItemRef&) {
    return false;
}

Ref<GameScreen> makeFishingInterface(Instance&, InstanceObject*) {
    return nullptr;
}

void showFishingEventWindow() {
    showNotYet();
}

void checkFishingWindowTutorial() {}
