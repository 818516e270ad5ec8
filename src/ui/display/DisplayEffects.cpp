/*
 * Animates display objects by setting a starting state and handing the end state to PropertyTween.
 * The slides first stop the tweens under way and share one duration formula, while the pop-up and
 * the shake have timings of their own. The flash uses the colour matrix and a short delay in place
 * of a tween.
 */
#include "ui/display/DisplayEffects.h"

#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "ui/display/DisplayColor.h"

namespace Util {

namespace {

// At speed 2 a slide takes 0.4 / 2 = 0.2 seconds, and less in the fast mode. The speed must not be
// 0.
double secondsOf(const Slide& slide) {
    return TWEEN_DURATION / slide.speed / testingSpeed();
}

}  // namespace

double testingSpeed() {
    return AppInfo::TESTING ? AppInfo::TESTING_SPEED : 1;
}

void tweenIn(DisplayObject* object, const Slide& slide) {
    // The end position is read before the offsets are applied, so the object must stand at its
    // destination when this is called. At x 50 with an xOffset of 100, it jumps to 150 and slides
    // back to 50.
    TweenValues end{.x = object->x(),
                    .y = object->y(),
                    .scaleX = slide.flipped ? -slide.scale : slide.scale,
                    .scaleY = slide.scale,
                    .alpha = slide.alpha};
    stopTween(object);
    object->setAlpha(slide.alphaStart);
    object->setPosition(object->x() + slide.xOffset, object->y() + slide.yOffset);
    object->setScaleX(object->scaleX() + slide.scaleOffset);
    object->setScaleY(object->scaleY() + slide.scaleOffset);
    PropertyTween::to(object, secondsOf(slide), end,
                      {.ease = slide.ease, .owner = slide.owner, .complete = slide.complete});
}

// Here the offsets lead away from the current place: from x 50 with an xOffset of 100, the object
// ends at 150. It stays there, transparent, until something sets it back.
void tweenOut(DisplayObject* object, const Slide& slide) {
    double scale = slide.scale + slide.scaleOffset;
    stopTween(object);
    PropertyTween::to(object, secondsOf(slide),
                      {.x = object->x() + slide.xOffset,
                       .y = object->y() + slide.yOffset,
                       .scaleX = scale,
                       .scaleY = scale,
                       .alpha = 0},
                      {.ease = slide.ease, .owner = slide.owner, .complete = slide.complete});
}

void zoomIn(DisplayObject* object, double scale, bool linear, Object* owner, std::function<void()> complete) {
    constexpr double SECONDS = 0.5;
    // The present scale is the target and must be read before it is enlarged: 0.8 with a factor of
    // 1.5 starts at 1.2 and returns to 0.8. `owner` and `complete` go with the scale tween only,
    // so the end is reported once.
    TweenValues end{.scaleX = object->scaleX(), .scaleY = object->scaleY()};
    object->setScaleX(object->scaleX() * scale);
    object->setScaleY(object->scaleY() * scale);
    object->setAlpha(0);
    PropertyTween::to(object, SECONDS, {.alpha = 1}, {.ease = ease::backOut});
    PropertyTween::to(
        object, SECONDS, end,
        {.ease = linear ? ease::quintOut : ease::backInOut, .owner = owner, .complete = std::move(complete)});
}

void shake(DisplayObject* object, double speed, std::optional<Point> point) {
    if (speed > 2)
        return;
    // Going back to the layout position first keeps a shake that interrupts another from taking a
    // displaced x as its rest. Of a given point only x is used.
    if (!point && object->layoutPosition) {
        point = object->layoutPosition;
        object->setPosition(point->x, point->y);
    }
    double rest = point ? point->x : object->x(), seconds = 0.075 / speed, delay = 0;
    // The steps are all scheduled at once, each delayed until the previous one is over. Around x
    // 100 the object goes to 108, 94, 104, 98 and back to 100, in 0.375 seconds at speed 1.
    for (double offset : {8, -6, 4, -2, 0}) {
        PropertyTween::to(object, seconds, {.x = rest + offset},
                          {.ease = offset == 0 ? ease::quintOut : ease::linear, .delay = delay});
        delay += seconds;
    }
}

void flash(DisplayObject* object) {
    ColorMatrix white = object->color();
    // Adding 255 to each channel drives it to full white whatever the picture holds. After 0.05
    // seconds adjustBrightness() with 0 clears these offsets and keeps the diagonal, so the
    // object's own shade returns.
    for (auto& row : white.rows)
        row[3] = 255;
    object->setColor(white);
    DelayFunction::delay(0.05, object, [object] { adjustBrightness(object, 0); });
}

}  // namespace Util
