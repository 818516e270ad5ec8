#include "ui/grid/GridFigure.h"

#include "model/assets/Asset.h"
#include "ui/display/DisplayEffects.h"

namespace {

constexpr double EXCLAMATION_ZOOM = 3, EXCLAMATION_GAP = 10;

}  // namespace

GridFigure::GridFigure(const GridObjectOptions& options) : GridObject(options) {
    exclamationIcon.removeFromParent();
}

void GridFigure::setExclamation(bool enabled) {
    Util::stopTween(&exclamationIcon);
    exclamationIcon.removeFromParent();
    if (!enabled)
        return;
    exclamationIcon.setScale(1);
    exclamationIcon.setY(std::round((asset() ? asset()->boundsIn(*this).y : 0) - EXCLAMATION_GAP));
    addChild(&exclamationIcon);
    Util::flash(&exclamationIcon);
    Util::zoomIn(&exclamationIcon, EXCLAMATION_ZOOM, false, this, [this] {
        const double seconds = 1 / Util::testingSpeed();
        PropertyTween::to(&exclamationIcon, seconds, {.alpha = 0},
                          {.delay = seconds, .owner = this, .complete = [this] { setExclamation(false); }});
    });
}
