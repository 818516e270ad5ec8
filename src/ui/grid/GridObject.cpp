#include "ui/grid/GridObject.h"

#include "events/grid/GridEvent.h"
#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/Tween.h"
#include "ui/grid/Grid.h"

namespace {

// The speed at which the art's legs keep up with the ground.
constexpr double ART_SPEED = 250;
constexpr double HOVER_BRIGHTNESS = 0.2;

constexpr int FOOTSTEP_FRAMES = 10;
// Of others than the focus, right beside it.
constexpr double FOOTSTEP_VOLUME = 0.4;

}  // namespace

GridObject::GridObject(const GridObjectOptions& options)
    : GameSpriteContainer(options.layout),
      _tile(options.tile),
      _speed(options.speed),
      _order(options.order),
      _data(options.data) {
    // A press anywhere on the art is one on the object.
    setMouseChildren(false);
    addEventListener(MouseEvent::OVER, this, &GridObject::onMouseOver);
    addEventListener(MouseEvent::OUT, this, &GridObject::onMouseOut);
    setClickable(options.clickable);
    setGrid(options.grid);
}

void GridObject::created() {
    GameSpriteContainer::created();
    setData(Ref<Object>(_data));
}

void GridObject::setGrid(Grid* grid) {
    if (_grid || !grid)
        return;
    _grid = grid;
    if (_tile)
        place();
}

Grid* GridObject::grid() const {
    return _grid.get();
}

GridTile* GridObject::tile() const {
    return _grid ? _tile : nullptr;
}

void GridObject::setTile(GridTile* tile) {
    stopStep();
    _path.clear();
    _tile = tile;
    if (_tile)
        place();
}

void GridObject::setOffset(Point offset) {
    _offset = offset;
    if (!_moving)
        place();
}

Point GridObject::getTargetPoint() const {
    const Point position = tile() ? _tile->getPosition() : Point();
    return {position.x + _offset.x, position.y + _offset.y};
}

void GridObject::place() {
    const Point point = getTargetPoint();
    setPosition(point.x, point.y);
}

void GridObject::setPath(const std::vector<GridTile*>& path) {
    _path = path;
    startMovement();
}

void GridObject::clearPath(bool finish) {
    _path.clear();
    if (finish)
        endStep();
}

void GridObject::startMovement() {
    if (_moving)
        return;
    if (!_path.empty())
        return startStep();
    playAnimation(ClipAsset::ANIMATION_IDLE);
    checkActions();
}

void GridObject::startStep() {
    _tile = _path.front();
    _path.erase(_path.begin());
    const Point target = getTargetPoint();
    const double seconds = Util::getDistance({x(), y()}, target) / getSpeed() / Util::testingSpeed();
    Tween::startMovement(this, int(target.x), int(target.y), seconds, 0, this, [this] { endStep(); });
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &GridObject::onFrame);
    _moving = true;
    if (_tile->x != x())
        setFacing(_tile->x < x() ? -1 : 1);
    playAnimation(ClipAsset::ANIMATION_WALK);
    for (auto type : {GridEvent::MOVEMENT_START, GridEvent::PATH_UPDATE, GridEvent::POSITION_UPDATE})
        dispatchEvent(GridEvent(type));
}

void GridObject::onFrame() {
    // A step to the current position is no movement, so no movement event would end it.
    if (Tween::objectIsMoving(this))
        tellPosition();
    else
        endStep();
}

void GridObject::endStep() {
    _moving = false;
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &GridObject::onFrame);
    tellPosition();
    // The grid may have gone, and the tiles with it.
    GridTile* const reached = tile();
    if (!reached)
        _path.clear();
    if (_path.empty()) {
        _footstep = 0;
        playAnimation(ClipAsset::ANIMATION_IDLE);
        dispatchEvent(GridEvent(GridEvent::MOVEMENT_END));
    }
    dispatchEvent(GridEvent(GridEvent::MOVEMENT_STOP));
    startMovement();
    dispatchEvent(GridEvent(GridEvent::MOVEMENT_CHANGE, reached));
}

void GridObject::stopStep() {
    Tween::stopMovement(this);
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &GridObject::onFrame);
    if (std::exchange(_moving, false))
        playAnimation(ClipAsset::ANIMATION_IDLE);
}

void GridObject::tellPosition() {
    checkFootstep();
    dispatchEvent(GridEvent(GridEvent::MOVEMENT_UPDATE));
}

void GridObject::checkFootstep() {
    if (!_grid || !stage() || ++_footstep < FOOTSTEP_FRAMES || !_grid->focus())
        return;
    const GridTile* ground = _grid->getTileFromPoint({x(), y()});
    if (!ground)
        return;
    const Ref<SoundPoolRef>& pool = ground->footsteps ? ground->footsteps : _grid->footstepsDefault();
    const Ref<SoundRef> sound = pool ? pool->getRandomSound() : nullptr;
    if (!sound)
        return;
    const GridObject& listener = *_grid->focus();
    const double distance = Util::getDistance(gridPoint(), listener.gridPoint());
    AudioManager::playSound(sound, &listener == this ? 1 : (1 - distance / Screen::BOUNDS().height) * FOOTSTEP_VOLUME);
    _footstep = 0;
}

void GridObject::setAsset(const Ref<Asset>& asset, std::optional<Point> place) {
    const double facing = _asset ? _asset->scaleX() : 1;
    if (_asset) {
        _asset->removeEventListener(Event::COMPLETE, this, &GridObject::onAssetLoaded);
        Util::removeObject(_asset.get());
    }
    _asset = asset;
    if (!asset)
        return;
    addChildAt(asset.get(), 0);
    setFacing(facing);
    if (place)
        asset->setPosition(place->x, place->y);
    asset->whenLoaded(this, &GridObject::onAssetLoaded);
}

void GridObject::onAssetLoaded() {
    playAnimation(_moving ? ClipAsset::ANIMATION_WALK : ClipAsset::ANIMATION_IDLE);
}

void GridObject::setFacing(double direction) {
    if (_asset)
        _asset->setScaleX(std::copysign(_asset->scaleX(), direction));
}

void GridObject::playAnimation(const std::string& label, bool loop, const std::string& endLabel) {
    ClipAsset* clip = dynamic_cast<ClipAsset*>(_asset.get());
    if (!clip || clip->label() == label)
        return;
    clip->stopAnimation();
    clip->playAnimation(label, loop, label == ClipAsset::ANIMATION_WALK ? getSpeed() / ART_SPEED : 1,
                        loop || !endLabel.empty() ? endLabel : ClipAsset::ANIMATION_IDLE);
}

void GridObject::setClickable(bool clickable) {
    setMouseEnabled(clickable);
    setHandCursor(clickable);
}

void GridObject::onMouseOver() {
    Util::adjustBrightness(this, HOVER_BRIGHTNESS);
}

void GridObject::onMouseOut() {
    Util::adjustBrightness(this, 0);
}

Point GridObject::gridPoint() const {
    Point point{x(), y()};
    const DisplayObject* top = _grid ? &_grid->container() : nullptr;
    for (const DisplayObject* above = parent(); above && above != top; above = above->parent())
        point = above->matrix() * point;
    return point;
}

void GridObject::clear() {
    _data = nullptr;
    _path.clear();
    setAsset(nullptr);
    Util::removeChildren(this);
}

void GridObject::remove() {
    GameSpriteContainer::remove();
    stopStep();
    _path.clear();
}
