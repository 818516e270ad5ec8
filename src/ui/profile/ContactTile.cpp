/*
 * Makes a laid-out row act as one large button for a player. The constructor directs presses to
 * the frame, showFace() stores the player's ID and figure, showContact() adds the texts and the
 * online look, and open() uses the stored ID. A derived row has to call one of the two show
 * methods before it can be pressed, since the ID is 0 until then.
 */
#include "ui/profile/ContactTile.h"

#include "model/character/Character.h"
#include "model/utility/Markup.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Button.h"
#include "runtime/layout/PackagedArt.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"

ContactTile::ContactTile(const std::string& layout, double brightness) : GameSpriteContainer(layout) {
    // What lies on the frame lets presses through.
    DisplayObject& frame = part<DisplayObject>("frame");
    for (const Ref<DisplayObject>& child : children())
        child->setMouseEnabled(child == &frame || dynamic_cast<Button*>(child.get()));
    // The loop reaches only direct children, so the parts inside the face are switched off here.
    face.setMouseChildren(false);
    frame.setHandCursor(true);
    lightUp(frame, brightness);
    // open() is virtual, so a derived row can override it and change what a press does.
    onPress(frame, &ContactTile::open);
}

void ContactTile::showFace(const CharacterData& player) {
    _charID = player.charID;
    // A row can be filled again, and without this the old figure would stay beneath the new one.
    if (_figure)
        _figure->removeFromParent();
    _figure = player.toCharacterDisplay(2);
    Util::usePlaceHolder(face.part<DisplayObject>("placeholderDisplay"), *_figure, false, false);
}

void ContactTile::showContact(const CharacterData& player, bool online, bool tagged) {
    constexpr Color GLOW = 0xFFF2A0, CREAM = 0xFFF8E4, ASH = 0xCBC4D0, HONEY = 0xFFC947;
    constexpr int ROW_ONLINE = 1, ROW_OFFLINE = 3;
    showFace(player);
    // The user's own row is tested first and keeps its colour even when shown as offline.
    const Color nameColor = _charID == me().id() ? GLOW : online ? CREAM : ASH;
    showText("nameTxt", Util::colorString(tagged ? player.parsedName() : Util::verbatim(player.name), nameColor));
    showText("loginTxt", Util::colorString(player.getLoginText(online), online ? HONEY : ASH));
    part<Bitmap>("frame").setPicture(PackagedArt::picture("ui/player-row", online ? ROW_ONLINE : ROW_OFFLINE));
    // Both icons are set each time, so a reused row keeps nothing from its last player.
    showPart("onlineIcon", online);
    showPart("offlineIcon", !online);
    Util::adjustColor(&face, online ? 0 : 0.35);
}

void ContactTile::open() {
    showPlayer(_charID, DialogManager::getDialogLayer(this));
}
