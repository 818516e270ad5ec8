// Where display objects stand: on a screen of any shape, and beside each other.
#pragma once

#include "runtime/display/DisplayObject.h"

namespace Util {

// The nine places of the screen that an object can keep to.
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

// Moves an object from its place in the layout of 800 by 480 to the same place on the present screen. To be called when
// a screen is built and whenever its size changes.
void reposition(DisplayObject* object, ScreenPosition position);
// Puts an object where a layout keeps a place for it, with the same size unless told otherwise. It takes its place
// among the siblings too, and the placeholder goes, or stays above it unseen.
void usePlaceHolder(DisplayObject& placeholder, DisplayObject& target, bool copySize = true,
                    bool removePlaceholder = true, bool addToParent = true);
// Puts the object's origin into the middle of the screen.
void center(DisplayObject* object);

// A point of one object's coordinates, by default its origin, in those of another.
Point localizePoint(const DisplayObject& to, const DisplayObject& from, Point point = {});
// The middle of the object's bounds in its parent's coordinates, or seen from its own origin. Rotation does not count.
Point getCenter(const DisplayObject& object, bool position = true);

double getDistance(Point start, Point end);
// How far art that points up must be turned to point from the start to the end.
double getRotation(Point start, Point end);
// Anywhere in a box of this size around the point.
Point spreadPoint(Point point, double spreadX, double spreadY);

}  // namespace Util
