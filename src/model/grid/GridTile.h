// One square of a tile grid.
#pragma once

#include "model/sound/SoundRef.h"
#include "runtime/display/Geometry.h"

class GridTile {
public:
    GridTile(int id, int xPos, int yPos, int size)
        : id(id),
          xPos(xPos),
          yPos(yPos),
          x(xPos * size + size / 2),
          y(yPos * size + size / 2) {}

    const int id;
    // Column and row.
    const int xPos, yPos;
    // The centre, in pixels of the grid.
    const int x, y;

    // Where figures stand on it.
    Point getPosition() const { return {x + offset.x, y + offset.y}; }

    bool walkable = true;
    // Whether figures may arrive here.
    bool spawn = false;
    // From the centre to where figures stand.
    Point offset;
    // How steps sound here; null for the grid's own sounds.
    Ref<SoundPoolRef> footsteps;
    int footstepID() const { return footsteps ? footsteps->id : 0; }
};
