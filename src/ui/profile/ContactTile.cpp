#include "ui/profile/ContactTile.h"

#include "model/utility/Markup.h"
#include "runtime/display/Button.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"

ContactTile::ContactTile(const std::string& layout) : GameSpriteContainer(layout) {
    // What lies on the frame lets presses through.
    DisplayObject& frame = part<DisplayObject>("frame");
    for (const Ref<DisplayObject>& child : children())
        child->setMouseEnabled(child == &frame || dynamic_cast<Button*>(child.get()));
    face.setMouseChildren(false);
    frame.setHandCursor(true);
    lightUp(frame);
    onPress(frame, &ContactTile::open);
}

void ContactTile::showContact(const CharacterData& player, bool online, bool tagged) {
    _charID = player.charID;
    showText("nameTxt", tagged ? player.parsedName() : Util::verbatim(player.name));
    showText("loginTxt", player.getLoginText(online));
    showPart("onlineIcon", online);
    showPart("offlineIcon", !online);
    if (_figure)
        _figure->removeFromParent();
    _figure = player.toCharacterDisplay(2);
    Util::usePlaceHolder(face.part<DisplayObject>("placeholderDisplay"), *_figure, false, false);
    Util::adjustColor(&face, online ? 0 : 0.35);
}

void ContactTile::open() {
    showPlayer(_charID, DialogManager::getDialogLayer(this));
}
