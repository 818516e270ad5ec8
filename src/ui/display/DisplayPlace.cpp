/*
 * Positions display objects either against the screen or against one another. Anchored placement
 * starts from a remembered layout position and adds a share of the room the logical screen has
 * beyond 800 by 480. Placeholder swapping and pixel snapping round coordinates to whole pixels,
 * and the remaining functions are plain geometry on points and bounds.
 */
#include "ui/display/DisplayPlace.h"

#include <numbers>

#include "model/utility/Random.h"
#include "runtime/display/Clip.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/Screen.h"

namespace Util {

void reposition(DisplayObject* object, ScreenPosition position) {
    if (!object)
        return;
    // Stored on the first call only. Later calls start from this position again, so repeated size
    // changes do not add up.
    if (!object->layoutPosition)
        object->layoutPosition = Point{object->x(), object->y()};
    // The share of the screen's extra room that lies before each anchor.
    static constexpr Point SHARES[] = {{0, 0},   {0.5, 0}, {1, 0},   {1, 0.5},  {1, 1},
                                       {0.5, 1}, {0, 1},   {0, 0.5}, {0.5, 0.5}};
    // On a 960 by 480 screen, an object laid out at x 700 moves to 860 with a right anchor (share
    // 1), to 780 with a centre one, and stays at 700 with a left one.
    Point share = SHARES[position];
    object->setPosition(
        object->layoutPosition->x + share.x * (Screen::BOUNDS().width - Screen::DEFAULT_BOUNDS.width),
        object->layoutPosition->y + share.y * (Screen::BOUNDS().height - Screen::DEFAULT_BOUNDS.height));
}

void usePlaceHolder(DisplayObject& placeholder, DisplayObject& target, bool copySize, bool removePlaceholder,
                    bool addToParent) {
    target.setPosition(roundHalfUp(placeholder.x()), roundHalfUp(placeholder.y()));
    if (copySize) {
        target.setWidth(roundHalfUp(placeholder.width()));
        target.setHeight(roundHalfUp(placeholder.height()));
    }
    Sprite* parent = addToParent ? placeholder.parent() : nullptr;
    if (!parent)
        return;
    // Taking the placeholder's own index puts the target directly beneath it and keeps the depth
    // among the other siblings.
    parent->addChildAt(&target, parent->childIndex(&placeholder));
    if (removePlaceholder)
        removeObject(&placeholder);
    else
        placeholder.setVisible(false);
}

void snapToPixels(const Sprite& layout) {
    for (const Ref<DisplayObject>& child : layout.children()) {
        if (Clip* clip = dynamic_cast<Clip*>(child.get()); clip && clip->totalFrames() > 1)
            return;
        child->setPosition(roundHalfUp(child->x()), roundHalfUp(child->y()));
        if (const Sprite* nested = dynamic_cast<const Sprite*>(child.get()))
            snapToPixels(*nested);
    }
}

void center(DisplayObject* object) {
    if (object)
        object->setPosition(Screen::CENTER().x, Screen::CENTER().y);
}

Point localizePoint(const DisplayObject& to, const DisplayObject& from, Point point) {
    return to.globalToLocal(from.localToGlobal(point));
}

Point getCenter(const DisplayObject& object, bool position) {
    Rectangle bounds = object.bounds();
    Point center{(bounds.x + bounds.width / 2) * object.scaleX(), (bounds.y + bounds.height / 2) * object.scaleY()};
    return position ? Point{object.x() + center.x, object.y() + center.y} : center;
}

double getDistance(Point start, Point end) {
    return std::hypot(end.x - start.x, end.y - start.y);
}

double getRotation(Point start, Point end) {
    // Straight up gives 90 - 90 = 0, to the right 180 - 90 = 90, to the left 0 - 90 = -90. Results
    // lie between -270 and 90.
    return std::atan2(start.y - end.y, start.x - end.x) * 180 / std::numbers::pi - 90;
}

Point spreadPoint(Point point, double spreadX, double spreadY) {
    return {point.x + randomNumber(-spreadX / 2, spreadX / 2), point.y + randomNumber(-spreadY / 2, spreadY / 2)};
}

}  // namespace Util
