// A picture that is repeated over the whole dungeon, above the figures, and drifts a little with every frame.
#pragma once

#include "model/dungeon/DungeonRef.h"
#include "runtime/display/Shape.h"

class DungeonOverlay : public Shape {
public:
    DungeonOverlay(const DungeonOverlayRef& overlayRef, const Rectangle& area);
    ~DungeonOverlay() override;

    void scroll();

private:
    const Ref<ImageAsset> _asset;
    const Point _step;
    const Rectangle _area;
    Point _origin;
};
