// Straight-line movement at constant speed, stepped by the frame clock. An object has at most one at a time.
#pragma once

#include <functional>

#include "runtime/base/Object.h"

class DisplayObject;

class Tween {
public:
    // Replaces a running movement, whose completion is not called. If the object is already at the point, nothing
    // happens and there is no completion. The movement ends with its owner, by default the moved object.
    static void startMovement(DisplayObject* object, int x, int y, double duration, double delay = 0,
                              Object* owner = nullptr, std::function<void()> onComplete = {});
    // Stops the movement without calling its completion. A movement that is still waiting for its delay is not stopped.
    static void stopMovement(DisplayObject* object);
    static bool objectIsMoving(DisplayObject* object);
    static void clear();
};
