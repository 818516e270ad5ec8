/*
 * Turns presses and the auto-pilot's choices into walks and hands the object reached to the
 * contact. checkAutoPilot() halts the party, picks the room with the shortest route among those
 * with a usable object, and sets a path there. Both allowed() and checkAutoPilot() refuse while
 * the extension is busy, so resumeAutoPilot() has to be called once the answer is in.
 */
#include "ui/dungeon/DungeonMovement.h"

#include "dalcs/CharacterDALC.h"
#include "extensions/DungeonExtension.h"
#include "model/character/Character.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonContact.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/dungeon/DungeonProgress.h"
#include "ui/tutorial/Tutorial.h"

DungeonMovement::DungeonMovement(Dungeon& dungeon) : GridMovement(dungeon), _dungeon(dungeon) {}

void DungeonMovement::start() {
    GridMovement::start();
    me().addEventListener(CharacterEvent::AUTO_PILOT_CHANGE, this, &DungeonMovement::onAutoPilotChange);
}

bool DungeonMovement::allowed() const {
    return !_dungeon.extension->busy();
}

bool DungeonMovement::press(GridObject* pressed) {
    checkTutorialChanges();
    auto* object = dynamic_cast<DungeonObject*>(pressed);
    if (!object || !object->clickable())
        return false;
    moveToObject(*object, object->pathDistance());
    return true;
}

GridObject* DungeonMovement::objectOn(const GridTile& tile) const {
    // The object must stand on this very tile, not just in the same room; disabled and instant
    // ones do not count.
    const DungeonNode* node = _dungeon.getNodeByPoint(tile.getPosition());
    return node && !node->empty() && !node->object()->instant() && node->object()->tile() == &tile
               ? node->object().get()
               : nullptr;
}

void DungeonMovement::onWalk(const GridTile&) {
    // Leaving early here keeps walks by hand from saving the configuration each time.
    if (!me().autoPilot())
        return;
    me().setAutoPilot(false);
    CharacterDALC::doSaveConfig(me());
}

// What is pressed in passing ends the walk.
void DungeonMovement::use(GridObject& object) {
    _dungeon.party().clearPath(false);
    _dungeon.contact->use(static_cast<DungeonObject&>(object));
}

// What is changed in a window, as in the settings, counts when no window is left.
void DungeonMovement::onAutoPilotChange() {
    DialogManager& dialogs = DialogManager::DISPATCHER();
    // While a dialog is open, the handler hangs itself on the dialogs' change event and tries
    // again then; with none left it unhooks itself, so later dialogs do not set it off.
    if (DialogManager::getDialogLayerCount(GameContainer::LAYER_DIALOG) > 0)
        return dialogs.addEventListener(Event::CHANGE, this, &DungeonMovement::onAutoPilotChange);
    dialogs.removeEventListener(Event::CHANGE, this, &DungeonMovement::onAutoPilotChange);
    if (!_dungeon.stage())
        return;
    // This goes first because getNearestObjectNode() skips the party's own room: an enemy standing
    // there would otherwise be left behind.
    if (me().autoPilot())
        _dungeon.contact->enterAgain();
    checkAutoPilot();
}

void DungeonMovement::checkAutoPilot() {
    DungeonPlayer& party = _dungeon.party();
    if (_dungeon.extension->busy() || _dungeon.progress->defeated() || party.isDead())
        return;
    // The old target and path go even when the auto-pilot is off, so that switching it off stops
    // the party.
    dropTarget();
    party.clearPath(false);
    if (_dungeon.isCleared())
        return _dungeon.progress->showCleared();
    const DungeonNode* node = me().autoPilot() ? getNearestObjectNode() : nullptr;
    if (!node)
        return;
    if (node->object()->clickable())
        _target = node->object().get();
    party.setPath(_dungeon.generatePath(party, node->object()->tile()));
    checkTutorialChanges();
    // An object on the edge of the next room may be within reach already; then no arrival will use it.
    if (!party.moving())
        useTarget();
}

void DungeonMovement::resumeAutoPilot() {
    // checkAutoPilot() would break off a walk under way, and in a cleared run it would bring up
    // the closing question again.
    if (me().autoPilot() && !_dungeon.party().moving() && !_dungeon.isCleared())
        checkAutoPilot();
}

DungeonNode* DungeonMovement::getNearestObjectNode() const {
    const DungeonNode* here = _dungeon.getPartyNode();
    if (!here)
        return nullptr;
    const std::map<const DungeonRoomData*, int> lengths = _dungeon.plan.routeLengths(here->room);
    DungeonNode* nearest = nullptr;
    // Rooms missing from the lengths cannot be reached. The comparison is strict, so with lengths
    // 3, 2 and 2 the first room of length 2 wins.
    for (const Ref<DungeonNode>& node : _dungeon.nodes())
        if (node != here && !node->empty() && !node->object()->ignorePath() && lengths.contains(&node->room) &&
            (!nearest || lengths.at(&node->room) < lengths.at(&nearest->room)))
            nearest = node.get();
    return nearest;
}
