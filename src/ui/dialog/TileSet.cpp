/*
 * Creates a group of tiles on demand, anchors them to the screen and removes them again. The list
 * of tiles is also the state: show() fills it through the function given to the constructor,
 * hide() empties it, and the other methods do nothing while it is empty.
 */
#include "ui/dialog/TileSet.h"

#include "model/platform/AppInfo.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"

TileSet::TileSet(int layer, Util::ScreenPosition position, std::function<Tiles()> make)
    : _layer(layer),
      _position(position),
      _make(std::move(make)) {}

// If the function returns no tiles, the set still counts as hidden and the next show() tries
// again.
void TileSet::show() {
    if (shown())
        return;
    _tiles = _make();
    reposition();
    for (const Ref<GameScreen>& tile : _tiles)
        Screen::CONTAINER().addToLayer(tile, _layer, false);
}

void TileSet::hide() {
    // The list is emptied before the tiles are removed, so shown() is already false during the
    // removal and the loop walks over a list of its own.
    for (const Ref<GameScreen>& tile : std::exchange(_tiles, {})) {
        tile->clear();
        tile->remove();
    }
}

void TileSet::setVisible(bool visible) {
    for (const Ref<GameScreen>& tile : _tiles)
        tile->setVisible(visible);
}

void TileSet::reposition() {
    const bool right = _position == Util::POSITION_CENTER_RIGHT || _position == Util::POSITION_BOTTOM_RIGHT;
    // Only sets at the right edge take the offset. It is added to the anchored position before
    // rounding: a tile at x 700.4 with an offset of -30 ends at 670.
    const double safeArea = right ? AppInfo::getRightOffset() : 0;
    for (const Ref<GameScreen>& tile : _tiles) {
        Util::reposition(tile.get(), _position);
        tile->setPosition(roundHalfUp(tile->x() + safeArea), roundHalfUp(tile->y()));
    }
}

void TileSet::update() {
    for (const Ref<GameScreen>& tile : _tiles)
        tile->update();
}
