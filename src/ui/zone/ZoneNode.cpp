#include "ui/zone/ZoneNode.h"

#include "model/character/Character.h"
#include "model/utility/DelayFunction.h"
#include "ui/display/DisplayEffects.h"
#include "ui/zone/ZoneNodeStarIcon.h"

namespace {

constexpr double UNLOCK_ZOOM = 2.5, STARS_DELAY = 0.5;

}  // namespace

ZoneNode::ZoneNode(const Ref<ZoneNodeRef>& nodeRef) : MapNode("zone/ZoneNode", nodeRef), zoneNodeRef(nodeRef) {
    if (nodeRef->getStarCount() > 0)
        createStars();
}

ZoneNode::~ZoneNode() = default;

// The placeholder's width is the distance between stars. Of three or more, the outer two are raised by half its height.
void ZoneNode::createStars() {
    const DisplayObject& slot = part<DisplayObject>("placeholderStars");
    const int last = zoneNodeRef->lastDifficulty();
    const double left = slot.x() - (zoneNodeRef->getStarCount() - 1) * slot.width() / 2;
    for (const auto& [difficulty, entry] : zoneNodeRef->difficulties) {
        const bool raised = last >= 2 && (difficulty == 0 || difficulty == last);
        addChild(_stars.emplace_back(make<ZoneNodeStarIcon>(entry)))
            ->setPosition(left + difficulty * slot.width(), slot.y() - (raised ? slot.height() / 2 : 0));
    }
}

bool ZoneNode::unlocked() const {
    return me().nodeIsUnlocked(zoneNodeRef->zoneID, zoneNodeRef->id);
}

bool ZoneNode::completed() const {
    return me().nodeIsCompleted(zoneNodeRef->zoneID, zoneNodeRef->id);
}

void ZoneNode::doUpdate(bool tween) {
    const bool wasLocked = disabled();
    MapNode::doUpdate(tween);
    for (const Ref<ZoneNodeStarIcon>& star : _stars) {
        star->setVisible(enabled());
        star->doUpdate(tween);
    }
    if (tween && wasLocked && enabled())
        animateUnlock();
}

void ZoneNode::animateUnlock() {
    Util::zoomIn(this, UNLOCK_ZOOM, true);
    Util::flash(this);
    for (const Ref<ZoneNodeStarIcon>& star : _stars) {
        star->setAlpha(0);
        DelayFunction::delay(STARS_DELAY, star.get(), [icon = star.get()] { Util::tweenIn(icon); });
    }
}
