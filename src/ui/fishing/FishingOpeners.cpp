#include "ui/fishing/FishingOpeners.h"

#include "ui/dialog/Dialogs.h"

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
