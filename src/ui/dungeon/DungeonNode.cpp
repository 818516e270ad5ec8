/*
 * Keeps one room's art, overlays, object and fog in line with what the party sees. Two flags drive
 * this: _vis means in sight now, and _seen stays set once the room has been in sight. setVis()
 * places the object and overlays before it adjusts their look, so that new ones are dimmed as
 * well. updateFog() reads the flags of the neighbours too, so it belongs after setVis() has run on
 * all rooms concerned. Overlays and fog lie in grid layers of their own and have to be moved,
 * hidden and removed separately from the room's sprite.
 */
#include "ui/dungeon/DungeonNode.h"

#include "model/assets/ClipAsset.h"
#include "model/dungeon/DungeonRef.h"
#include "model/utility/Random.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/NestedClips.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonFog.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonRoomArt.h"

namespace {

// In a room that is out of sight.
constexpr double OVERLAY_BRIGHTNESS = -0.1, OBJECT_BRIGHTNESS = -0.2;

// One of the tiles up to `reach` tiles around the centre that pass the test; null if none does.
template <class Test>
GridTile* anyTileAround(GridTiles& grid, const GridTile& center, int reach, Test test) {
    std::vector<GridTile*> tiles;
    // Both ends are included, so a reach of 1 tests 9 tiles. The whole square must lie on the
    // grid, since each tile is handed to the test by reference.
    for (int x = center.xPos - reach; x <= center.xPos + reach; ++x)
        for (int y = center.yPos - reach; y <= center.yPos + reach; ++y)
            if (GridTile* tile = grid.getTileByPosition(x, y); test(*tile))
                tiles.push_back(tile);
    return tiles.empty() ? nullptr : tiles[Util::randomInt(0, int(tiles.size()) - 1)];
}

}  // namespace

DungeonNode::DungeonNode(Dungeon& dungeon, const DungeonRoomData& room, bool seen)
    : room(room),
      _dungeon(dungeon),
      _fog(make<DungeonFog>(dungeon.dungeonRef->colorUint, !dungeon.plan.beside(room, DungeonRoomData::DOWN))),
      _seen(seen) {
    constexpr double SIZE = DungeonSizes::NODE_SIZE;
    // The position is the room's centre: column 2 lies at 2.5 room sizes.
    setPosition(SIZE * room.column + SIZE / 2, SIZE * room.row + SIZE / 2);
    _fog->setPosition(x(), y());
}

DungeonNode::~DungeonNode() = default;

void DungeonNode::created() {
    GameSpriteContainer::created();
    _dungeon.container().addToLayer(this, Grid::GRID_LAYER_BACKGROUND);
    _dungeon.container().addToLayer(_fog, Grid::GRID_LAYER_FOG);
}

GridTile* DungeonNode::getTile() const {
    return _dungeon.getTileFromPoint({x(), y()});
}

GridTile* DungeonNode::getRandomCenterTile(const GridTile* excluded) const {
    return anyTileAround(_dungeon, *getTile(), 1, [=](const GridTile& tile) { return &tile != excluded; });
}

GridTile* DungeonNode::getRandomWalkableTile() const {
    return anyTileAround(_dungeon, *getTile(), DungeonPlan::TILE_DENSITY / 2, std::mem_fn(&GridTile::walkable));
}

bool DungeonNode::empty() const {
    return !_object || _object->disabled();
}

bool DungeonNode::forced() const {
    return !empty() && !_object->objectRef;
}

void DungeonNode::setObject(const Ref<DungeonObject>& object) {
    // The former object is let go before it is destroyed, which frees its tile first. It must not
    // be the same as the new one.
    if (const Ref<DungeonObject> former = releaseObject())
        former->destroy();
    _object = object;
    if (_object)
        _object->setDungeon(_dungeon, *this);
    updateLook();
    updateObject();
}

// Hands the object to the caller, who decides its end: setObject() destroys it, clear() clears it.
Ref<DungeonObject> DungeonNode::releaseObject() {
    blockTile(nullptr);
    return std::exchange(_object, nullptr);
}

void DungeonNode::disableObject() {
    if (!_object)
        return;
    _object->deactivate();
    updateObject();
}

// The objects of unseen rooms stay off the grid.
void DungeonNode::updateObject() {
    // The tile is blocked even in an unseen room; only the object's appearance waits for _seen.
    blockTile(_object && _object->collision() ? _object->tile() : nullptr);
    if (_object && _seen && !_object->parent())
        _object->appear();
    decideOverlays();
}

void DungeonNode::blockTile(GridTile* tile) {
    // The old tile is freed before the new one is taken. In reverse order, blocking the same tile
    // again would leave it walkable.
    if (_blocked)
        _blocked->walkable = true;
    _blocked = tile;
    if (_blocked)
        _blocked->walkable = false;
}

void DungeonNode::updateAsset() {
    // Variants already used by the eight rooms around, as far as they have art and the same number
    // of exits, are passed on to the new art.
    std::set<int> taken;
    for (const auto& steps : {DungeonRoomData::SIDES, DungeonRoomData::CORNERS})
        for (const DungeonStep step : steps)
            if (const DungeonNode* near = _dungeon.getNode(room.row + step.down, room.column + step.across))
                if (near->_art && near->room.exitCount() == room.exitCount())
                    taken.insert(near->_art->variant());
    removeOverlays();
    removeAllChildren();
    _art = make<DungeonRoomArt>(*_dungeon.dungeonRef, _dungeon.plan, room, taken);
    addChild(_art);
    Util::playChildren(_art.get(), _dungeon.dungeonRef->playRandom);
    // New art starts out playing, so updateLook() still pauses it if the room is out of sight.
    _animated = true;
    decideOverlays();
    updateLook();
}

// Overlays would hide an object, so only a room that is empty when it is first seen shows them.
void DungeonNode::decideOverlays() {
    // With an object that has not appeared yet the decision is put off; updateObject() comes back
    // here once it has.
    if (!_art || (_object && !_object->parent()))
        return;
    for (const Ref<DisplayObject>& overlay : _art->takeOverlays())
        if (empty()) {
            // An overlay's position is relative to the room, but its layer is not: in a room at
            // 300, an overlay at 20 goes to 320.
            overlay->setPosition(x() + overlay->x(), y() + overlay->y());
            Util::disableObject(overlay.get(), false);
            Util::playChildren(overlay.get(), _dungeon.dungeonRef->playRandom);
            _dungeon.container().addToLayer(overlay, Grid::GRID_LAYER_OVERLAY);
            _overlays.push_back(overlay);
        }
}

void DungeonNode::removeOverlays() {
    for (const Ref<DisplayObject>& overlay : std::exchange(_overlays, {}))
        overlay->removeFromParent();
}

void DungeonNode::setVis(bool vis) {
    _vis = vis;
    _seen |= vis;
    updateObject();
    updateLook();
}

void DungeonNode::updateLook() {
    for (const Ref<DisplayObject>& overlay : _overlays) {
        overlay->setAlpha(_seen ? 1 : 0);
        Util::adjustBrightness(overlay.get(), _vis ? 0 : OVERLAY_BRIGHTNESS);
    }
    if (_object)
        Util::adjustBrightness(_object.get(), _vis ? 0 : OBJECT_BRIGHTNESS);
    if (_art)
        _art->showProps(_seen);
    // _animated holds the last state, so clips are paused or resumed only when sight changes.
    if (_art && _dungeon.dungeonRef->pauseChildren && std::exchange(_animated, _vis) != _vis)
        _vis ? Util::resumeChildren(_art.get()) : Util::pauseChildren(_art.get());
}

void DungeonNode::updateFog() {
    const auto alphaOf = [](const DungeonNode& node) {
        return node._vis ? DungeonFog::ALPHA_VISIBLE : node._seen ? DungeonFog::ALPHA_SEEN : DungeonFog::ALPHA_HIDDEN;
    };
    DungeonFog::Alphas alphas;
    alphas.fill(alphaOf(*this));
    // A band can only get clearer than the centre: a hidden room (1) beside a visible one (0) gets
    // 0 there, while a seen room (0.5) beside a hidden one keeps 0.5.
    for (int side = 0; side < 4; ++side)
        // The rim of the wall above lies under this room's fog.
        if (const DungeonStep step = DungeonRoomData::SIDES[side]; _dungeon.plan.connects(room, step) || step.down < 0)
            if (const DungeonRoomData* next = _dungeon.plan.beside(room, step))
                alphas[1 + side] = std::min(alphas[0], alphaOf(*_dungeon.getNode(*next)));
    // cull() hides the fog of a visible room, so drawing it would be wasted.
    if (!_vis)
        _fog->setAlphas(alphas);
}

void DungeonNode::cull() {
    const Panel& view = _dungeon.panel();
    // An overlay may reach into view while its room does not, and then both must stay shown.
    const bool inView = view.withinBounds(*this) || std::ranges::any_of(_overlays, [&](const auto& overlay) {
                            return view.withinBounds(*overlay);
                        });
    if (inView != visible()) {
        setVisible(inView);
        for (const Ref<DisplayObject>& overlay : _overlays)
            overlay->setVisible(inView);
    }
    // Sight counts here as well as the view, so cull() must run after setVis() for the fog to lift
    // or return.
    _fog->setVisible(!_vis && view.withinBounds(*_fog));
}

void DungeonNode::clear() {
    if (const Ref<DungeonObject> object = releaseObject())
        object->clear();
    removeOverlays();
    removeAllChildren();
    // Without art, decideOverlays() does nothing and the neighbours' updateAsset() no longer
    // counts this room's variant. The fog stays in its layer.
    _art = nullptr;
}
