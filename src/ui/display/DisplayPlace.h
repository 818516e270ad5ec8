// Positioning of display objects, on screens of any shape and relative to each other.
#pragma once

#include "runtime/display/DisplayObject.h"

namespace Util {

// The nine anchors of the screen.
enum ScreenPosition {
    POSITION_TOP_LEFT,
    POSITION_TOP_CENTER,
    POSITION_TOP_RIGHT,
    POSITION_CENTER_RIGHT,
    POSITION_BOTTOM_RIGHT,
    POSITION_BOTTOM_CENTER,
    POSITION_BOTTOM_LEFT,
    POSITION_LEFT_CENTER,
    POSITION_CENTER
};

// Moves an object from its position in the 800 by 480 layout to the matching one on the current screen. Call when a
// screen is built and when the screen's size changes.
void reposition(DisplayObject* object, ScreenPosition position);
// Gives `target` the position, depth and by default the size of a layout's placeholder. The placeholder is removed, or
// stays invisible above it.
void usePlaceHolder(DisplayObject& placeholder, DisplayObject& target, bool copySize = true,
                    bool removePlaceholder = true, bool addToParent = true);
// Moves a layout's parts, at any depth, to whole pixels. Does not descend into animated clips.
void snapToPixels(const Sprite& layout);
// Puts the object's origin into the middle of the screen.
void center(DisplayObject* object);

// Converts a point, by default the origin, from the coordinates of `from` to those of `to`.
Point localizePoint(const DisplayObject& to, const DisplayObject& from, Point point = {});
// The centre of the object's bounds: in its parent's coordinates with `position`, else relative to its origin. Ignores
// rotation.
Point getCenter(const DisplayObject& object, bool position = true);

double getDistance(Point start, Point end);
// The rotation that makes upward-pointing art point from `start` to `end`.
double getRotation(Point start, Point end);
// A random point in a box of this size around `point`.
Point spreadPoint(Point point, double spreadX, double spreadY);

}  // namespace Util
