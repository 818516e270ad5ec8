// The direction in which the held keys steer a figure on a grid. On each axis the key pressed last wins.
#pragma once

#include "runtime/base/EventDispatcher.h"
#include "runtime/display/Geometry.h"

class Grid;
class GridTile;
class KeyboardEvent;

// Sends Event::CHANGE when a key has given it a new direction.
class DirectionKeys : public EventDispatcher {
public:
    explicit DirectionKeys(Grid& grid) : _grid(grid) {}

    // Listens to the keyboard, on platforms that have one, until the callbacks are cancelled.
    void start();
    // Forgets the keys that are held.
    void reset() { _across = _down = 0; }

    // The neighbour, in the held direction, of the tile under a point. Null without a direction, and for the tile that
    // stepTo() has been told of last.
    GridTile* nextTile(Point from) const;
    void stepTo(GridTile* tile) { _steppingTo = tile; }

private:
    void onKeyDown(const KeyboardEvent& event);
    void onKeyUp(const KeyboardEvent& event);

    Grid& _grid;
    int _across = 0, _down = 0;
    GridTile* _steppingTo = nullptr;
};
