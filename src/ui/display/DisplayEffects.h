// Visual effects: sliding in and out, popping up, shaking, flashing, glowing.
#pragma once

#include <functional>
#include <optional>

#include "runtime/display/DisplayObject.h"
#include "runtime/time/PropertyTween.h"

namespace Util {

constexpr double TWEEN_DURATION = 0.4;
// How much faster than usual things move: more than 1 only in the developers' fast mode.
double testingSpeed();

struct Slide {
    // The offsets at which the object starts or ends, relative to its position and scale.
    double xOffset = 0, yOffset = 0, scaleOffset = 0;
    // The final values. A slide out always ends transparent.
    double alpha = 1, scale = 1;
    Ease ease = ease::quintOut;
    double speed = 1;
    // Runs at the end, unless `owner` has gone, or the object if `owner` is null.
    std::function<void()> complete = {};
    Object* owner = nullptr;
    double alphaStart = 0;
    bool flipped = false;
};

// Both replace the object's running tweens.
void tweenIn(DisplayObject* object, const Slide& slide = {});
void tweenOut(DisplayObject* object, const Slide& slide = {});
inline void stopTween(DisplayObject* object) {
    PropertyTween::stop(object);
}

// Fades the object in while it shrinks from `scale` times its size.
void zoomIn(DisplayObject* object, double scale = 1.5, bool linear = false, Object* owner = nullptr,
            std::function<void()> complete = {});
// Shakes sideways around the given point, else its layout position, else its current one. Skipped above double speed.
void shake(DisplayObject* object, double speed = 1, std::optional<Point> point = {});
// Flashes the object white.
void flash(DisplayObject* object);

// Brightens and darkens the object again and again, until the pointer comes over it or it leaves the stage.
void glow(DisplayObject* object, double brightness = 0.3, double speed = 10);
void disableGlow(DisplayObject* object);

}  // namespace Util
