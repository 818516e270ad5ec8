/*
 * Gives the rest of the game plain functions for fishing, so that callers need not know the window
 * classes. The main window and the shop open as features, the contest window is made directly, and
 * the fishing mode is a switch of the room.
 */
#include "ui/fishing/FishingOpeners.h"

#include "hub/Features.h"
#include "model/fishing/FishingShopBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/fishing/FishingEventWindow.h"
#include "ui/fishing/FishingShopWindow.h"
#include "ui/fishing/FishingWindow.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/instance/RoomMode.h"

void showFishingWindow(GameScreen* parent) {
    showFeatureWindow<FishingWindow>(Feature::FISHING, parent);
}

void showFishingShop(GameScreen* parent) {
    showFeatureWindow<FishingShopWindow>(Feature::FISHING_SHOP, parent);
}

void showFishingMode() {
    setRoomMode(RoomMode::FISHING);
}

bool fishingShopSells(const ItemRef& item) {
    return FishingShopBook::hasItem(item);
}

Ref<GameScreen> makeFishingInterface(Instance& room, InstanceObject* spot) {
    return make<InstanceFishingInterface>(room, spot);
}

void showFishingEventWindow(GameScreen* parent) {
    // A second request while the contest window is open does nothing, so the two never stack up.
    if (!DialogManager::find<FishingEventWindow>())
        DialogManager::showDialog(make<FishingEventWindow>(), {.parent = parent});
}

void checkFishingWindowTutorial() {
    if (FishingWindow* window = DialogManager::find<FishingWindow>())
        window->checkTutorial();
}
