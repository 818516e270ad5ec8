#include "ui/dungeon/DungeonMovement.h"

#include "dalcs/CharacterDALC.h"
#include "extensions/DungeonExtension.h"
#include "model/character/Character.h"
#include "runtime/display/Stage.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/Screen.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonContact.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/grid/DirectionKeys.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ClickIndicator.h"

DungeonMovement::DungeonMovement(Dungeon& dungeon) : _dungeon(dungeon), _keys(make<DirectionKeys>(dungeon)) {}

DungeonMovement::~DungeonMovement() = default;

void DungeonMovement::start() {
    _keys->start();
    _keys->addEventListener(Event::CHANGE, this, &DungeonMovement::dropTarget);
    _dungeon.panel().addEventListener(MouseEvent::DOWN, this, &DungeonMovement::onPress);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &DungeonMovement::endHold);
    Screen::STAGE().addEventListener(Stage::DEACTIVATE, this, &DungeonMovement::letGo);
    me().addEventListener(CharacterEvent::AUTO_PILOT_CHANGE, this, &DungeonMovement::onAutoPilotChange);
}

void DungeonMovement::stop() {
    cancelCallbacks(_keys.get());
    cancelCallbacks(this);
}

DungeonObject* DungeonMovement::target() const {
    return _target.get();
}

void DungeonMovement::halt() {
    letGo();
    dropTarget();
    _dungeon.party().clearPath(false);
}

void DungeonMovement::letGo() {
    _keys->reset();
    endHold();
}

void DungeonMovement::endHold() {
    _holding = false;
    _mouseTile = nullptr;
}

void DungeonMovement::onPress(const MouseEvent& event) {
    if (_holding || _dungeon.extension->busy())
        return;
    checkTutorialChanges();
    _keys->reset();
    dropTarget();
    if (auto* object = dynamic_cast<DungeonObject*>(event.target()); object && object->clickable()) {
        _target = object;
        return moveToTile(object->tile(), object->pathDistance());
    }
    moveToTile(_dungeon.getTileFromMouse());
    _holding = true;
}

void DungeonMovement::steer() {
    if (!_dungeon.extension->busy() && !checkDirection())
        checkHold();
}

bool DungeonMovement::checkDirection() {
    if (_target || _holding || DialogManager::hasPopup())
        return false;
    GridTile* next = _keys->nextTile(_dungeon.party().gridPoint());
    const DungeonNode* node = next ? _dungeon.getNodeByPoint(next->getPosition()) : nullptr;
    if (!node)
        return false;
    if (!node->empty() && !node->object()->instant() && node->object()->tile() == next) {
        _dungeon.contact->executeObject(*node->object());
        return true;
    }
    if (!next->walkable)
        return false;
    _keys->stepTo(next);
    moveToTile(next, 0, false);
    return true;
}

void DungeonMovement::checkHold() {
    if (GridTile* tile = _holding ? _dungeon.getTileFromMouse() : nullptr; std::exchange(_mouseTile, tile) != tile)
        moveToTile(tile, 0, false);
}

void DungeonMovement::moveToTile(GridTile* tile, int distance, bool indicator) {
    if (!tile)
        return;
    DungeonPlayer& party = _dungeon.party();
    std::vector<GridTile*> path =
        _dungeon.generatePath(party, tile->walkable ? tile : _dungeon.getNearestWalkableTile(*tile));
    path.resize(std::max(0, int(path.size()) - distance));
    if (path.empty()) {
        _dungeon.contact->useTarget();
        return dropTarget();
    }
    if (party.getTargetTile() == path.back())
        return;
    if (indicator)
        _dungeon.container().addToLayer(make<ClickIndicator>(path.back()->getPosition()), Grid::GRID_LAYER_OVERLAY);
    if (me().autoPilot()) {
        me().setAutoPilot(false);
        CharacterDALC::doSaveConfig(me());
    }
    party.setPath(path);
}

void DungeonMovement::onAutoPilotChange() {
    if (_dungeon.stage() && DialogManager::getDialogLayerCount(GameContainer::LAYER_DIALOG) == 0)
        checkAutoPilot();
}

void DungeonMovement::checkAutoPilot() {
    DungeonPlayer& party = _dungeon.party();
    if (_dungeon.extension->busy() || _dungeon.extension->defeated() || party.isDead())
        return;
    dropTarget();
    party.clearPath(false);
    if (_dungeon.isCleared())
        return _dungeon.extension->showCleared();
    const DungeonNode* node = me().autoPilot() ? getNearestObjectNode() : nullptr;
    if (!node)
        return;
    if (node->object()->clickable())
        _target = node->object();
    party.setPath(_dungeon.generatePath(party, node->object()->tile()));
    checkTutorialChanges();
    // An object on the edge of the next room may be within reach already; then no arrival will use it.
    if (!party.moving())
        _dungeon.contact->useTarget();
}

DungeonNode* DungeonMovement::getNearestObjectNode() const {
    const DungeonNode* here = _dungeon.getPartyNode();
    if (!here)
        return nullptr;
    const std::map<const DungeonRoomData*, int> lengths = _dungeon.plan.routeLengths(here->room);
    DungeonNode* nearest = nullptr;
    for (const Ref<DungeonNode>& node : _dungeon.nodes())
        if (node != here && !node->empty() && !node->object()->ignorePath() && lengths.contains(&node->room) &&
            (!nearest || lengths.at(&node->room) < lengths.at(&nearest->room)))
            nearest = node.get();
    return nearest;
}
