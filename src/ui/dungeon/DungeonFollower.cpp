/*
 * Trails the figure ahead by walking towards the tile of its movement event and stopping one
 * short.
 */
#include "ui/dungeon/DungeonFollower.h"

#include "events/grid/GridEvent.h"
#include "model/assets/Asset.h"
#include "ui/grid/Grid.h"

DungeonFollower::DungeonFollower(GridObject& ahead, int place)
    : GridObject({.grid = ahead.grid(), .tile = ahead.tile(), .clickable = false, .order = -place}) {
    ahead.addEventListener(GridEvent::MOVEMENT_CHANGE, this, &DungeonFollower::follow);
}

void DungeonFollower::follow(const GridEvent& event) {
    if (!grid() || !parent())
        return;
    std::vector<GridTile*> way = grid()->generatePath(*this, event.tile);
    if (way.size() < 2)
        return;
    // The last tile is left to the one ahead; a way of one tile has nothing to walk.
    way.pop_back();
    if (way.back() != getTargetTile())
        setPath(way);
}
