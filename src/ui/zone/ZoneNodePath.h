// The marks that lead on from a completed node of a map.
#pragma once

#include "runtime/display/Sprite.h"

class MapNode;

class ZoneNodePath : public Sprite {
public:
    explicit ZoneNodePath(const MapNode& node);

    // Lays all paths of the node once it is completed; they are never taken away. With `tween` the marks pop up one
    // after the other.
    void doUpdate(bool tween);

private:
    const MapNode& _node;
};
