// Motion and light that draw the eye: sliding in and out, popping up, shaking, flashing, glowing.
#pragma once

#include <functional>
#include <optional>

#include "runtime/display/DisplayObject.h"
#include "runtime/time/PropertyTween.h"

namespace Util {

constexpr double TWEEN_DURATION = 0.4;

struct Slide {
    // Where the object comes from or goes to, seen from where it stands.
    double xOffset = 0, yOffset = 0, scaleOffset = 0;
    // What it ends with. Going out it always ends transparent.
    double alpha = 1, scale = 1;
    Ease ease = ease::quintOut;
    double speed = 1;
    // Works for the owner, else for the object itself.
    std::function<void()> complete = {};
    Object* owner = nullptr;
    double alphaStart = 0;
    bool flipped = false;
};

// Both take the place of every tween of the object that still runs.
void tweenIn(DisplayObject* object, const Slide& slide = {});
void tweenOut(DisplayObject* object, const Slide& slide = {});
inline void stopTween(DisplayObject* object) {
    PropertyTween::stop(object);
}

// Shrinks from a multiple of its size to where it was, and appears meanwhile.
void zoomIn(DisplayObject* object, double scale = 1.5, bool linear = false, Object* owner = nullptr,
            std::function<void()> complete = {});
// Sideways around the point, else around its place in the layout, else around where it stands. Too fast to be seen
// above double speed, and then left out.
void shake(DisplayObject* object, double speed = 1, std::optional<Point> point = {});
// White for a moment.
void flash(DisplayObject* object);

// Brightens and darkens the object again and again, until the pointer comes over it or it leaves the stage.
void glow(DisplayObject* object, double brightness = 0.3, double speed = 10);
void disableGlow(DisplayObject* object);

}  // namespace Util
