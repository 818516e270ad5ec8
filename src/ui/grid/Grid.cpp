#include "ui/grid/Grid.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

#include "events/grid/GridEvent.h"
#include "model/grid/GridPathfinder.h"
#include "model/platform/AppInfo.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Log.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

// How many frames the camera would take to reach its target if it didn't slow down on the way.
constexpr double CAMERA_DELAY = 10;

constexpr double SCALE_DEFAULT = 1, SCALE_MIN = 0.75, SCALE_MAX = 1.25, SCALE_THRESHOLD = 0.25;
constexpr int WHEEL_NOTCH = 3;

Color debugColor(const GridTile& tile) {
    static constexpr Color FOOTSTEPS[] = {0x000000, 0x919E45, 0xF2CF89, 0x65707F, 0x5F492B, 0x000000};
    if (tile.spawn && !Grid::DEBUG_FOOTSTEPS)
        return 0x00FF00;
    if (!tile.walkable)
        return 0xFF0000;
    const int sound = Grid::DEBUG_FOOTSTEPS ? tile.footstepID() : 0;
    return sound < int(std::size(FOOTSTEPS)) ? FOOTSTEPS[sound] : 0;
}

}  // namespace

Grid::Grid(const GridOptions& options)
    : GameSprite(options.layout),
      GridTiles(options.width, options.height, options.size),
      _options(options),
      _panel(make<Panel>()),
      _container(make<GameContainer>()) {
    addChildAt(_panel.get(), 0);
    _panel->addEventListener(MouseEvent::WHEEL, this, &Grid::onWheel);
    updateBounds();
    _panel->add(_container.get());
    if (DEBUG)
        _container->addToLayer(_tileDisplay = make<Shape>(), GRID_LAYER_DEBUG);
    // After everything that has moved with the frame.
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &Grid::onFrame, -1);
}

void Grid::onFrame(const GameEvent& event) {
    updateCamera(true, event.frameDelta);
    updateObjects();
    if (_tileDisplay)
        drawTiles();
}

void Grid::updateBounds(Color color, double alpha) {
    _panel->setWidth(Screen::BOUNDS().width);
    _panel->setHeight(Screen::BOUNDS().height);
    _panel->addBG(color, alpha);
    setZoom(AppInfo::isMobile() ? Screen::SCREEN_SCALE() / SCALE_DEFAULT : SCALE_DEFAULT);
    updateObjects();
}

void Grid::addObject(GridObject* object, bool sort) {
    _objects.emplace_back(object);
    _container->addToLayer(object, GRID_LAYER_OBJECTS);
    updateObjectCollision(*object, true);
    if (sort)
        updateObjects();
}

void Grid::removeObject(GridObject* object) {
    const Ref<GridObject> held(object);
    if (std::erase(_objects, held) == 0)
        return;
    updateObjectCollision(*object, false);
    object->clear();
    object->remove();
    updateObjects();
}

void Grid::updateObjects() {
    std::vector<Ref<GridObject>> sorted = _objects;
    std::erase_if(sorted, [](const auto& object) { return !object->tile(); });
    std::ranges::stable_sort(sorted, {},
                             [](const auto& object) { return std::tuple(object->y(), object->x(), object->order()); });
    // From the front to the back, so that only those are moved that have changed places. Whoever stands on no tile
    // stays behind them all.
    Sprite& layer = _container->getLayer(GRID_LAYER_OBJECTS);
    int place = layer.childCount();
    for (const Ref<GridObject>& object : sorted | std::views::reverse)
        if (layer.childAt(--place) != object)
            layer.addChildAt(object.get(), place);
    for (const Ref<GridObject>& object : sorted)
        object->setVisible(_panel->withinBounds(*object));
}

void Grid::updateCamera(bool tween, double delta) {
    if (!_focus)
        return;
    Sprite& contents = _panel->contents();
    // The offset along one axis that centres the point in the view.
    auto scrolled = [&](double now, double point, double view, double whole) {
        double target = view / 2 - point * _zoom;
        if (_options.lockCamera)
            target = std::max(std::trunc(view - whole * _zoom), std::min(target, 0.0));
        if (tween) {
            const double way = (now - target) / std::max(1.0, CAMERA_DELAY / delta);
            target = now - (target < 0 ? way : std::floor(way));
        }
        return roundHalfUp(target);
    };
    const Point point = _focus->getCameraPoint();
    const Rectangle& view = Screen::BOUNDS();
    contents.setPosition(scrolled(contents.x(), point.x, view.width, width()),
                         scrolled(contents.y(), point.y, view.height, height()));
}

void Grid::setZoom(double zoom) {
    if ((_zoom <= SCALE_MIN && zoom <= SCALE_MIN) || (_zoom >= SCALE_MAX && zoom >= SCALE_MAX))
        return;
    _zoom = std::clamp(zoom, SCALE_MIN, SCALE_MAX);
    if (_options.lockCamera)
        _zoom = std::max({_zoom, Screen::BOUNDS().width / width(), Screen::BOUNDS().height / height()});
    _panel->contents().setScale(_zoom);
    updateCamera(false);
    dispatchEvent(GridEvent(GridEvent::SCALE_UPDATE));
}

void Grid::adjustZoom(int steps) {
    setZoom(_zoom + steps * SCALE_THRESHOLD);
}

void Grid::onWheel(const MouseEvent& event) {
    if (AppInfo::TESTING)
        adjustZoom(event.delta / WHEEL_NOTCH);
}

GridTile* Grid::getNearestWalkableTile(const GridTile& tile) {
    return getNearestWalkableTile(tile, _focus ? _focus->gridPoint() : tile.getPosition());
}

GridTile* Grid::getTileFromMouse() {
    return getTileFromPoint(_panel->contents().globalToLocal(Application::current().pointer().position()));
}

std::vector<GridTile*> Grid::generatePath(const GridObject& object, GridTile* tile) {
    if (!tile || !object.tile())
        return {};
    return GridPathfinder::getPath(*this, *object.tile(), *tile);
}

void Grid::printData() {
    std::string walkable, footsteps;
    std::vector<int> spawns;
    for (const GridTile& tile : tiles()) {
        walkable += tile.walkable ? '0' : '1';
        footsteps += std::to_string(tile.footstepID());
        if (tile.spawn)
            spawns.push_back(tile.id);
    }
    logLine("Walkable: " + walkable);
    logLine(fmt::format("Spawns: {}", fmt::join(spawns, ",")));
    logLine("Footsteps: " + footsteps);
}

void Grid::toggleDebugDisplays() {
    if (_tileDisplay)
        _tileDisplay->setVisible(!_tileDisplay->visible());
}

void Grid::drawTiles() {
    _tileDisplay->clear();
    for (const GridTile& tile : tiles()) {
        const Rectangle square{tile.xPos * size() + 2.0, tile.yPos * size() + 2.0, size() - 4.0, size() - 4.0};
        _tileDisplay->fillRectangle(square, debugColor(tile), 0.5);
        _tileDisplay->strokeRectangle(square, 2, debugColor(tile));
    }
}

void Grid::clear() {
    for (const Ref<GridObject>& object : std::exchange(_objects, {})) {
        object->clear();
        object->remove();
    }
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &Grid::onFrame);
}
