/*
 * Shows a slot's teammate or its empty look, and turns presses into calls on the window. Moves and
 * removals go through the window because they concern other slots or the stats of the whole team;
 * setTeammate() changes this tile alone.
 */
#include "ui/team/TeamTile.h"

#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"
#include "ui/team/TeamObject.h"
#include "ui/team/TeamOpeners.h"
#include "ui/team/TeamWindow.h"

namespace {

constexpr double EMPTY_SLOT_ALPHA = 0.25;

}  // namespace

TeamTile::TeamTile(TeamWindow& window, int slot, bool last)
    : GameSpriteContainer("team/TeamTile"),
      slot(slot),
      _window(window) {
    showText("numberTxt", Util::numberFormat(slot + 1));
    frame.setHandCursor(true);
    lightUp(frame);
    onPress("addBtn", &TeamTile::activate);
    onPress("upBtn", [=, this] { _window.swapSlots(slot, slot - 1); });
    onPress("downBtn", [=, this] { _window.swapSlots(slot, slot + 1); });
    onPress("removeBtn", [=, this] { _window.setSlot(slot, std::nullopt); });
    // The first slot has none above it and the last none below, so slot - 1 and slot + 1 stay
    // within the window's tiles.
    Util::setObjectEnabled(&part<DisplayObject>("upBtn"), slot > 0);
    Util::setObjectEnabled(&part<DisplayObject>("downBtn"), !last);
    setTeammate(std::nullopt);
}

std::optional<TeammateData> TeamTile::teammate() const {
    return _object ? std::optional(_object->data) : std::nullopt;
}

void TeamTile::setTeammate(const std::optional<TeammateData>& teammate) {
    clearPlace("object");
    // The new object's stats are not written here: they depend on the ranges of the whole team, so
    // the window calls updateTiles() after it has changed its tiles.
    _object = teammate ? &place("object", make<TeamObject>(*teammate, _window.teamRules)) : nullptr;
    for (const char* name : {"upBtn", "downBtn", "removeBtn"})
        showPart(name, _object);
    for (const char* name : {"numberTxt", "addBtn"})
        showPart(name, !_object);
    frame.setAlpha(_object ? 1 : EMPTY_SLOT_ALPHA);
    // The player's own entry can be moved but not removed with the button.
    Util::setObjectEnabled(&part<DisplayObject>("removeBtn"), teammate != TeammateData::own());
}

void TeamTile::activate() {
    if (_object)
        showTeammate(_object->data);
    else
        _window.chooseTeammate(slot);
}
