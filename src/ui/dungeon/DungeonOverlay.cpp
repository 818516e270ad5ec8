#include "ui/dungeon/DungeonOverlay.h"

#include <cmath>

#include "model/assets/ImageAsset.h"
#include "ui/dungeon/DungeonSizes.h"

DungeonOverlay::DungeonOverlay(const DungeonOverlayRef& overlayRef, const Rectangle& area)
    : _asset(overlayRef.getAsset()),
      _step(overlayRef.scroll),
      _area(area) {
    setMouseEnabled(false);
}

DungeonOverlay::~DungeonOverlay() = default;

void DungeonOverlay::scroll() {
    const Ref<Picture>& picture = _asset->picture();
    if (!picture)
        return;
    constexpr double SCALE = DungeonSizes::NODE_SCALE;
    _origin = {std::fmod(_origin.x + _step.x, SCALE * picture->width()),
               std::fmod(_origin.y + _step.y, SCALE * picture->height())};
    clear();
    tilePicture(picture, _area, _origin, SCALE);
}
