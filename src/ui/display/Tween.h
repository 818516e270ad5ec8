// Straight-line movement at constant speed, stepped by the frame clock. An object has at most one at a time.
#pragma once

#include <functional>

#include "runtime/base/Object.h"

class DisplayObject;

class Tween {
public:
    // Replaces a movement that is under way, without its completion. An object that already stands on the point does
    // not move, and then there is no completion either. The movement ends with its owner; without one that is the
    // moved object.
    static void startMovement(DisplayObject* object, int x, int y, double duration, double delay = 0,
                              Object* owner = nullptr, std::function<void()> onComplete = {});
    // Ends the movement where it is, without its completion. One that still waits for its delay starts all the same.
    static void stopMovement(DisplayObject* object);
    static bool objectIsMoving(DisplayObject* object);
    static void clear();
};
