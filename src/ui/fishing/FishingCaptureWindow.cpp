#include "ui/fishing/FishingCaptureWindow.h"

#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/fishing/FishingEventBook.h"
#include "model/language/TextKey.h"
#include "model/utility/Numbers.h"
#include "runtime/time/PropertyTween.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemOpeners.h"

namespace {

constexpr double CAPTURE_FADE = 0.5, CAPTURE_FADE_DELAY = 0.1, CAPTURE_DIM = 0.9;

}  // namespace

FishingCaptureWindow::FishingCaptureWindow(const Ref<ItemRef>& item, ItemDatas items, int weight)
    : GameSprite("fishing/FishingCaptureWindow"),
      _items(std::move(items)),
      _owner(&me()) {
    showText("itemTxt", item ? item->coloredName() : "");
    if (item)
        place("placeholderIcon", make<ItemThumbnail>(item));
    showWeight(weight);
    onPress("closeBtn", &FishingCaptureWindow::close);
    listenForBack(this, &FishingCaptureWindow::close);
    listenForForward(this, &FishingCaptureWindow::close);
}

void FishingCaptureWindow::created() {
    GameSprite::created();
    center();
    addBG(CAPTURE_DIM);
    setAlpha(0);
    PropertyTween::to(this, CAPTURE_FADE, {.alpha = 1}, {.delay = CAPTURE_FADE_DELAY});
}

void FishingCaptureWindow::showWeight(int weight) {
    const auto event = FishingEventBook::getCurrentEventRef();
    const bool shown = event && weight > 0;
    showText("weightNameTxt", shown ? "ui_weight"_text() + ":" : "");
    showText("weightTxt",
             shown ? "ui_weight_value"_text({Util::numberFormat(double(weight) / event->divider, false)}) : "");
}

void FishingCaptureWindow::close() {
    if (disabled())
        return;
    disable();
    if (const ItemDatas items = std::exchange(_items, {}); !items.empty()) {
        me().addItems(items);
        showItems(items, {.added = true});
    }
    PropertyTween::to(this, CAPTURE_FADE, {.alpha = 0}, {.complete = [this] { remove(); }});
}

void FishingCaptureWindow::remove() {
    if (_owner && !_items.empty())
        _owner->addItems(std::exchange(_items, {}));
    GameSprite::remove();
}
