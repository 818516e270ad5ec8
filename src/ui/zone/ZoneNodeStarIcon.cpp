#include "ui/zone/ZoneNodeStarIcon.h"

#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/zone/Zones.h"
#include "ui/display/DisplayEffects.h"

namespace {

constexpr double STAR_ZOOM = 2.5;

}  // namespace

ZoneNodeStarIcon::ZoneNodeStarIcon(const Ref<ZoneNodeDifficultyRef>& entry) : _entry(entry) {
    setMouseEnabled(false);
    setMouseChildren(false);
    for (const Ref<DisplayObject>& child : children())
        child->setPosition(-box().width / 2, -box().height / 2);
}

void ZoneNodeStarIcon::doUpdate(bool tween) {
    const bool wasFilled = filled();
    setFilled(me().zones->getCompleteCount(*_entry) > 0);
    if (!tween || wasFilled || !filled())
        return;
    parent()->addChild(this);
    Util::zoomIn(this, STAR_ZOOM, true);
    Util::flash(this);
    updateAchievements();
}
