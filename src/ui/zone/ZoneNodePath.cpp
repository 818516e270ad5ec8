#include "ui/zone/ZoneNodePath.h"

#include "runtime/time/PropertyTween.h"
#include "ui/zone/MapNode.h"

namespace {

// In seconds: how long a mark takes to appear, and how much later the next one begins.
constexpr double MARK_DURATION = 0.3, MARK_DELAY = 0.15;
constexpr double MARK_ZOOM = 3;

void popUp(DisplayObject& mark, double delay) {
    mark.setAlpha(0);
    mark.setScale(MARK_ZOOM);
    PropertyTween::to(&mark, MARK_DURATION, {.scaleX = 1, .scaleY = 1, .alpha = 1},
                      {.ease = ease::backOut, .delay = delay});
}

}  // namespace

ZoneNodePath::ZoneNodePath(const MapNode& node) : _node(node) {
    setMouseEnabled(false);
    setMouseChildren(false);
}

void ZoneNodePath::doUpdate(bool tween) {
    if (childCount() > 0 || !_node.completed())
        return;
    for (const ZoneNodePathRef& path : _node.row->paths) {
        int placed = 0;
        for (const Point position : path.getTilePositions()) {
            Sprite* mark = addChild(make<Sprite>("zone/ZoneNodePathTile"));
            mark->setPosition(position.x, position.y);
            if (tween)
                popUp(*mark, MARK_DELAY * placed++);
        }
    }
}
