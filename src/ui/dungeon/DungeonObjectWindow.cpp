#include "ui/dungeon/DungeonObjectWindow.h"

#include "model/assets/ClipAsset.h"
#include "model/dungeon/DungeonObjectRef.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonMovement.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/item/ItemListWindow.h"

DungeonObjectWindow::DungeonObjectWindow(const std::string& layout, Dungeon& dungeon, DungeonObject& object)
    : GameSpriteWindow(layout),
      object(&object),
      _dungeon(&dungeon),
      _picture(object.objectRef->getIconAsset(true, DungeonSizes::OBJECT_SCALE)) {
    onPress("closeBtn", [this] { scrollOut(); });
    onPress("declineBtn", &DungeonObjectWindow::decline);
    onPress("actionBtn", &DungeonObjectWindow::act);
    listenForBack(this, &DungeonObjectWindow::decline);
    listenForForward(this, &DungeonObjectWindow::act);
    place("picture", _picture).whenLoaded(this, &DungeonObjectWindow::onPictureLoaded);
}

DungeonObjectWindow::~DungeonObjectWindow() = default;

// An image that is larger than its panel is shrunk to fit.
void DungeonObjectWindow::onPictureLoaded() {
    if (auto* clip = dynamic_cast<ClipAsset*>(_picture.get())) {
        clip->playAnimation(ClipAsset::ANIMATION_IDLE);
        return;
    }
    const DisplayObject& area = part<DisplayObject>("picture");
    _picture->setScale(std::min({1.0, area.width() / _picture->width(), area.height() / _picture->height()}));
}

void DungeonObjectWindow::decline() {
    confirm(this, lang::UI_DECLINE_CONFIRM(), [this] {
        activate(DECLINED, true, false);
        scrollOut();
    });
}

void DungeonObjectWindow::activate(DungeonOffer offer, bool wait, bool loading) {
    if (!_dungeon || !object->node())
        return scrollOut();
    if (loading)
        _loading.start();
    _dungeon->contact->activateObject(*object, wait, offer);
}

void DungeonObjectWindow::remove() {
    if (!parent())
        return;
    GameSpriteWindow::remove();
    if (_dungeon && !DialogManager::find<ItemListWindow>())
        _dungeon->movement->checkAutoPilot();
}
