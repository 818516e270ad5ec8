#include "ui/instance/InstanceMovement.h"

#include "Main.h"
#include "events/grid/GridEvent.h"
#include "extensions/InstanceExtension.h"
#include "model/character/CharacterData.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Random.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/time/RunClock.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/TextFields.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceActions.h"
#include "ui/instance/InstanceObject.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/utility/ClickIndicator.h"

namespace {

// How long a held pointer leads the way, in milliseconds.
constexpr int MOUSE_TIME_LIMIT = 60000;
// How many tiles before an object the player stops.
constexpr int OBJECT_DISTANCE = 2;

struct DirectionKey {
    int code, across, down;
};
constexpr DirectionKey DIRECTION_KEYS[] = {
    {'W', 0, -1}, {KeyboardEvent::UP, 0, -1},   {'S', 0, 1}, {KeyboardEvent::DOWN, 0, 1},
    {'A', -1, 0}, {KeyboardEvent::LEFT, -1, 0}, {'D', 1, 0}, {KeyboardEvent::RIGHT, 1, 0},
};

const DirectionKey* directionOf(int code) {
    const auto found = std::ranges::find(DIRECTION_KEYS, code, &DirectionKey::code);
    return found == std::end(DIRECTION_KEYS) ? nullptr : found;
}

bool isSpot(const InstanceObject& object) {
    return object.objectRef->type == InstanceObjectRef::OBJECT_TYPE_FISHING_MODE;
}

}  // namespace

void InstanceMovement::start() {
    _instance.panel().addEventListener(MouseEvent::DOWN, this, &InstanceMovement::onPress);
    _instance.addEventListener(Event::REMOVED_FROM_STAGE, this, &InstanceMovement::letGo);
    Main::STAGE().addEventListener(MouseEvent::UP, this, &InstanceMovement::onRelease);
    Main::STAGE().addEventListener(Stage::DEACTIVATE, this, &InstanceMovement::letGo);
    if (AppInfo::allowKeycodes()) {
        Main::STAGE().addEventListener(KeyboardEvent::KEY_DOWN, this, &InstanceMovement::onKeyDown);
        Main::STAGE().addEventListener(KeyboardEvent::KEY_UP, this, &InstanceMovement::onKeyUp);
    }
    Main::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &InstanceMovement::onFrame);
    if (_instance.focus())
        _instance.focus()->addEventListener(GridEvent::MOVEMENT_END, this, &InstanceMovement::onArrival);
}

void InstanceMovement::stop() {
    cancelCallbacks(this);
}

void InstanceMovement::letGo() {
    _holding = false;
    _across = _down = 0;
}

void InstanceMovement::onPress(const MouseEvent& event) {
    if (!_allowed || !_instance.focus())
        return;
    letGo();
    _target = {};
    if (const auto* player = dynamic_cast<InstancePlayer*>(event.target()))
        return showPlayer(player->characterData().charID);
    if (auto* object = dynamic_cast<InstanceObject*>(event.target()))
        return moveToObject(*object);
    moveToTile(_instance.getTileFromMouse());
    _holding = true;
    _held = RunClock::now();
}

void InstanceMovement::onRelease() {
    _holding = false;
}

void InstanceMovement::onKeyDown(const KeyboardEvent& event) {
    const DirectionKey* key = directionOf(event.keyCode);
    if (!key || !_instance.stage() || Util::objectIsTyping(dynamic_cast<DisplayObject*>(event.target())))
        return;
    int& axis = key->across ? _across : _down;
    const int way = key->across + key->down;
    if (axis != way)
        _target = {};
    axis = way;
}

void InstanceMovement::onKeyUp(const KeyboardEvent& event) {
    const DirectionKey* key = directionOf(event.keyCode);
    if (!key)
        return;
    int& axis = key->across ? _across : _down;
    if (axis != key->across + key->down)
        return;
    axis = 0;
    _directionTile = nullptr;
}

void InstanceMovement::onFrame() {
    if (!checkDirection())
        checkHold();
}

// The own tile is where the figure is seen, so that the next step is sent as soon as it has come halfway.
bool InstanceMovement::checkDirection() {
    GridObject* focus = _instance.focus();
    if (!_allowed || (_across == 0 && _down == 0) || !focus || !focus->tile() || _target || _holding ||
        DialogManager::hasPopup())
        return false;
    const Point offset = focus->tile()->offset;
    const GridTile* here = _instance.getTileFromPoint({focus->x() - offset.x, focus->y() - offset.y});
    GridTile* next = here ? _instance.getTileByPosition(here->xPos + _across, here->yPos + _down) : nullptr;
    if (!next || next == _directionTile || !next->walkable)
        return false;
    _directionTile = next;
    moveToTile(next, 0, false);
    return true;
}

void InstanceMovement::checkHold() {
    if (!_allowed || !_holding || RunClock::now() - _held >= MOUSE_TIME_LIMIT)
        return;
    GridTile* tile = _instance.getTileFromMouse();
    if (!tile || std::exchange(_mouseTile, tile) == tile)
        return;
    moveToTile(tile, 0, false);
}

void InstanceMovement::moveToTile(GridTile* tile, int distance, bool marker) {
    GridObject* focus = _instance.focus();
    if (!_allowed || !tile || !focus)
        return;
    if (!tile->walkable)
        tile = _instance.getNearestWalkableTile(*tile);
    std::vector<GridTile*> path = _instance.generatePath(*focus, tile);
    path.resize(std::max(0, int(path.size()) - distance));
    if (path.empty()) {
        if (_target)
            _instance.actions->executeObject(*_target);
        return;
    }
    GridTile* end = path.back();
    if (focus->getTargetTile() == end)
        return;
    if (marker)
        _instance.container().addToLayer(make<ClickIndicator>(end->getPosition()), Grid::GRID_LAYER_OVERLAY);
    _instance.extension->doPlayerMovement(*end, focus->speedMult());
    focus->setPath(path);
}

void InstanceMovement::moveToObject(InstanceObject& object) {
    _target = &object;
    moveToTile(object.tile(), isSpot(object) ? 0 : OBJECT_DISTANCE);
}

bool InstanceMovement::moveToObjectRefType(int type, Choice choice) {
    const std::vector<InstanceObject*> objects = _instance.getObjectsByRefType(type);
    if (objects.empty())
        return false;
    InstanceObject* chosen = objects[Util::randomInt(0, int(objects.size()) - 1)];
    if (choice == CLOSEST && _instance.focus())
        chosen = *std::ranges::min_element(objects, {}, [this](const InstanceObject* object) {
            return Util::getDistance(_instance.focus()->gridPoint(), object->gridPoint());
        });
    if (!chosen->tile())
        return false;
    moveToObject(*chosen);
    return true;
}

void InstanceMovement::onArrival() {
    if (_target && (isSpot(*_target) || !DialogManager::hasPopup()))
        _instance.actions->executeObject(*_target);
}
