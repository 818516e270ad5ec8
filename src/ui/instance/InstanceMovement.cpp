#include "ui/instance/InstanceMovement.h"

#include "events/grid/GridEvent.h"
#include "extensions/InstanceExtension.h"
#include "model/character/CharacterData.h"
#include "model/utility/Random.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/grid/DirectionKeys.h"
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

bool isSpot(const InstanceObject& object) {
    return object.objectRef->type == InstanceObjectRef::OBJECT_TYPE_FISHING_MODE;
}

}  // namespace

InstanceMovement::InstanceMovement(Instance& instance) : _instance(instance), _keys(make<DirectionKeys>(instance)) {}

InstanceMovement::~InstanceMovement() = default;

void InstanceMovement::start() {
    _instance.panel().addEventListener(MouseEvent::DOWN, this, &InstanceMovement::onPress);
    _instance.addEventListener(Event::REMOVED_FROM_STAGE, this, &InstanceMovement::letGo);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &InstanceMovement::onRelease);
    Screen::STAGE().addEventListener(Stage::DEACTIVATE, this, &InstanceMovement::letGo);
    _keys->start();
    _keys->on(Event::CHANGE, this, [this] { _target = {}; });
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &InstanceMovement::onFrame);
    if (_instance.focus())
        _instance.focus()->addEventListener(GridEvent::MOVEMENT_END, this, &InstanceMovement::onArrival);
}

void InstanceMovement::stop() {
    cancelCallbacks(_keys.get());
    cancelCallbacks(this);
}

void InstanceMovement::letGo() {
    _holding = false;
    _keys->reset();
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

void InstanceMovement::onFrame() {
    if (!checkDirection())
        checkHold();
}

// The own tile is where the figure is seen, so that the next step is sent as soon as it has come halfway.
bool InstanceMovement::checkDirection() {
    GridObject* focus = _instance.focus();
    if (!_allowed || !focus || !focus->tile() || _target || _holding || DialogManager::hasPopup())
        return false;
    const Point offset = focus->tile()->offset;
    GridTile* next = _keys->nextTile({focus->x() - offset.x, focus->y() - offset.y});
    if (!next || !next->walkable)
        return false;
    _keys->stepTo(next);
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
    _instance.extension->doPlayerMovement(end->id, focus->speedMult());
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
