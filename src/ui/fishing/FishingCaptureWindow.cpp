/*
 * Takes in a catch and announces it in a window that fades in over the room. The items are added
 * to the inventory at once, and the window keeps a copy only to show them when it closes. The
 * button and the back and forward keys all end in the same close.
 */
#include "ui/fishing/FishingCaptureWindow.h"

#include "extensions/InstanceExtension.h"
#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/FishingEventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/utility/Numbers.h"
#include "runtime/time/PropertyTween.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/instance/RoomMode.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemOpeners.h"

namespace {

constexpr double CAPTURE_FADE = 0.5, CAPTURE_FADE_DELAY = 0.1, CAPTURE_DIM = 0.9;

}  // namespace

void receiveCatch(const FishingCatch& result) {
    // Comes before the check of the mode, so a player who has stopped fishing still gets the
    // items.
    me().addItems(result.items);
    if (roomMode() == RoomMode::FISHING)
        DialogManager::showDialog(make<FishingCaptureWindow>(result));
}

FishingCaptureWindow::FishingCaptureWindow(const FishingCatch& result)
    : GameSprite("fishing/FishingCaptureWindow"),
      _items(result.items) {
    // A catch may have no fish; the name is then empty and the placeholder stays as it is.
    const Ref<ItemRef> item = result.fish ? result.fish->itemRef : nullptr;
    showText("itemTxt", item ? item->coloredName() : "");
    if (item)
        place("placeholderIcon", make<ItemThumbnail>(item));
    showWeight(result.weight);
    onPress("closeBtn", &FishingCaptureWindow::close);
    listenForBack(this, &FishingCaptureWindow::close);
    listenForForward(this, &FishingCaptureWindow::close);
}

void FishingCaptureWindow::created() {
    GameSprite::created();
    center();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &FishingCaptureWindow::center);
    // Invisible before the tween is set up, so that nothing shows during its delay.
    setAlpha(0);
    PropertyTween::to(this, CAPTURE_FADE, {.alpha = 1}, {.delay = CAPTURE_FADE_DELAY});
}

void FishingCaptureWindow::center() {
    GameSprite::center();
    addBG(CAPTURE_DIM);
}

// The weight matters only during a fishing event. Without one, or with a weight of 0, both texts
// are emptied, so that no label stands alone.
void FishingCaptureWindow::showWeight(int weight) {
    const auto event = FishingEventBook::getCurrentEventRef();
    const bool shown = event && weight > 0;
    showText("weightNameTxt", shown ? Util::formatLabel(lang::UI_WEIGHT()) : "");
    showText("weightTxt",
             shown ? lang::UI_WEIGHT_VALUE({Util::numberFormat(event->getShownValue(weight), false)}) : "");
}

void FishingCaptureWindow::close() {
    // A second key or press during the fade ends here, so the items are shown once.
    if (disabled())
        return;
    disable();
    // receiveCatch has already added these items, hence `added`.
    if (!_items.empty())
        showItems(_items, {.added = true});
    PropertyTween::to(this, CAPTURE_FADE, {.alpha = 0}, {.complete = [this] { remove(); }});
}
