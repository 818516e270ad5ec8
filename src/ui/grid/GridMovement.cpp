#include "ui/grid/GridMovement.h"

#include "events/grid/GridEvent.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/grid/DirectionKeys.h"
#include "ui/grid/Grid.h"
#include "ui/utility/ClickIndicator.h"

GridMovement::GridMovement(Grid& grid, std::int64_t holdLimit)
    : _grid(grid),
      _holdLimit(holdLimit),
      _keys(make<DirectionKeys>(grid)) {}

GridMovement::~GridMovement() = default;

void GridMovement::start() {
    _keys->start();
    _keys->addEventListener(Event::CHANGE, this, &GridMovement::dropTarget);
    _grid.panel().addEventListener(MouseEvent::DOWN, this, &GridMovement::onPress);
    _grid.addEventListener(Event::REMOVED_FROM_STAGE, this, &GridMovement::forget);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &GridMovement::endHold);
    Screen::STAGE().addEventListener(Stage::DEACTIVATE, this, &GridMovement::letGo);
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &GridMovement::onFrame);
    if (_grid.focus())
        _grid.focus()->addEventListener(GridEvent::MOVEMENT_END, this, &GridMovement::useTarget);
}

void GridMovement::stop() {
    cancelCallbacks(_keys.get());
    cancelCallbacks(this);
}

bool GridMovement::canWalk() const {
    return allowed() && _grid.focus();
}

void GridMovement::halt() {
    forget();
    if (_grid.focus())
        _grid.focus()->clearPath(false);
}

void GridMovement::forget() {
    letGo();
    dropTarget();
}

void GridMovement::letGo() {
    _keys->reset();
    endHold();
}

void GridMovement::endHold() {
    _holding = false;
    _mouseTile = nullptr;
}

void GridMovement::onPress(const MouseEvent& event) {
    if (!canWalk())
        return;
    auto* object = dynamic_cast<GridObject*>(event.target());
    // The picture moves with the focus, so a double press on an object may end on the ground beside it.
    if (_target && !object && _pressedArea.contains(event.stagePoint) &&
        RunClock::now() < _pressed + Pointer::DOUBLE_PRESS)
        return;
    _pressed = RunClock::now();
    _pressedArea = object ? object->boundsIn(Screen::STAGE()) : Rectangle();
    forget();
    if (press(object))
        return;
    _holding = true;
    moveToTile(_mouseTile = _grid.getTileFromMouse());
}

void GridMovement::onFrame() {
    if (canWalk() && !checkDirection())
        checkHold();
}

// The own tile is where the figure is seen, so that the next step begins as soon as this one has come halfway.
bool GridMovement::checkDirection() {
    const GridObject& focus = *_grid.focus();
    if (!focus.tile() || _target || _holding || DialogManager::blocksGame())
        return false;
    const Point feet = focus.gridPoint(), offset = focus.tile()->offset;
    GridTile* next = _keys->nextTile({feet.x - offset.x, feet.y - offset.y});
    if (GridObject* object = next ? objectOn(*next) : nullptr) {
        use(*object);
        return true;
    }
    if (!next || !next->walkable)
        return false;
    _keys->stepTo(next);
    moveToTile(next, 0, false);
    return true;
}

void GridMovement::checkHold() {
    if (!_holding || RunClock::now() - _pressed >= _holdLimit)
        return;
    if (GridTile* tile = _grid.getTileFromMouse(); std::exchange(_mouseTile, tile) != tile)
        moveToTile(tile, 0, false);
}

void GridMovement::moveToTile(GridTile* tile, int distance, bool marker) {
    if (!tile)
        return;
    GridObject& focus = *_grid.focus();
    std::vector<GridTile*> path =
        _grid.generatePath(focus, tile->walkable ? tile : _grid.getNearestWalkableTile(*tile));
    path.resize(std::max(0, int(path.size()) - distance));
    if (path.empty())
        return useTarget();
    if (focus.getTargetTile() == path.back())
        return;
    if (marker)
        _grid.container().addToLayer(make<ClickIndicator>(path.back()->getPosition()), Grid::GRID_LAYER_OVERLAY);
    onWalk(*path.back());
    focus.setPath(path);
}

void GridMovement::moveToObject(GridObject& object, int distance) {
    if (!canWalk())
        return;
    _target = &object;
    moveToTile(object.tile(), distance);
}

void GridMovement::useTarget() {
    if (const Ref<GridObject> target = std::exchange(_target, {}).get())
        use(*target);
}
