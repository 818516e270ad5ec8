#include "ui/fishing/FishingOpeners.h"

#include "hub/RoomMode.h"
#include "model/dialog/DialogBook.h"
#include "model/fishing/FishingShopBook.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/fishing/FishingEventWindow.h"
#include "ui/fishing/FishingShopWindow.h"
#include "ui/fishing/FishingWindow.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/story/Story.h"

void showFishingWindow(GameScreen* parent) {
    if (!DialogManager::find<FishingWindow>())
        DialogManager::showDialog(make<FishingWindow>(), {.parent = parent});
}

void showFishingShop(GameScreen* parent) {
    const auto open = [parent] {
        if (!DialogManager::find<FishingShopWindow>())
            DialogManager::showDialog(make<FishingShopWindow>(), {.parent = parent});
    };
    // Without a parent the table of features has told the story.
    if (parent)
        showStoryOnce(DialogBook::lookup(VariableBook::fishingShopDialog()), parent, open);
    else
        open();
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
    if (!DialogManager::find<FishingEventWindow>())
        DialogManager::showDialog(make<FishingEventWindow>(), {.parent = parent});
}

void checkFishingWindowTutorial() {
    if (FishingWindow* window = DialogManager::find<FishingWindow>())
        window->checkTutorial();
}
