// A member of a party that walks one tile behind the one ahead of it.
#pragma once

#include "ui/grid/GridObject.h"

class GridEvent;

class DungeonFollower : public GridObject {
public:
    // It starts on the tile of the one ahead. `place` counts from 1, the first behind the leader.
    DungeonFollower(GridObject& ahead, int place);

private:
    void follow(const GridEvent& event);
};
