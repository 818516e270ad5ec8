#include "ui/brawl/BrawlRoomSlotTile.h"

#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Numbers.h"
#include "ui/brawl/BrawlRoomSlotObject.h"
#include "ui/brawl/BrawlRoomWindow.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/display/DisplayColor.h"

BrawlRoomSlotTile::BrawlRoomSlotTile(BrawlRoomWindow& window, int slot)
    : GameSpriteContainer("brawl/BrawlRoomSlotTile"),
      slot(slot),
      _window(window) {
    showText("numberTxt", Util::numberFormat(slot + 1));
    part<DisplayObject>("numberTxt").setMouseEnabled(false);
    frame.setHandCursor(true);
    frame.setMouseChildren(false);
    lightUp(frame);
    // The leader's presses may become drags, so the window tells which of them are clicks.
    frame.on(MouseEvent::CLICK, this, [this] {
        if (!_window.leads())
            pressFrame();
    });
    onPress("inviteBtn", [this] { _window.showInvitations(); });
    onPress("upBtn", [=, this] { _window.doSwap(slot, slot - 1); });
    onPress("downBtn", [=, this] { _window.doSwap(slot, slot + 1); });
    onPress("kickBtn", [=, this] {
        if (const BrawlRoom::Slot& occupant = _window.room->slots()[slot])
            _window.doKickConfirm(*occupant->characterData);
    });
}

void BrawlRoomSlotTile::update() {
    constexpr double EMPTY_ALPHA = 0.25;
    const BrawlRoom& room = *_window.room;
    const BrawlRoom::Slot& occupant = room.slots()[slot];
    const bool occupied = occupant.has_value();
    if (occupied)
        place("object", make<BrawlRoomSlotObject>(room, *occupant));
    else
        clearPlace("object");
    showPart("numberTxt", !occupied);
    frame.gotoAndStop(occupied && occupant->ready ? 2 : 1);
    frame.setAlpha(occupied ? 1 : EMPTY_ALPHA);
    frame.setMouseEnabled(occupied || _window.leads());
    showButton("inviteBtn", !occupied, true);
    showButton("upBtn", occupied, slot > 0);
    showButton("downBtn", occupied, slot + 1 < int(room.slots().size()));
    showButton("kickBtn", occupied, occupied && occupant->characterData->charID != me().id());
}

void BrawlRoomSlotTile::showButton(const std::string& name, bool shown, bool allowed) {
    showPart(name, shown);
    Util::setObjectEnabled(&part<DisplayObject>(name), allowed && _window.leads());
}

void BrawlRoomSlotTile::pressFrame() {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    if (const BrawlRoom::Slot& occupant = _window.room->slots()[slot])
        showPlayer(occupant->characterData->charID);
    else if (_window.leads())
        _window.showInvitations();
}
