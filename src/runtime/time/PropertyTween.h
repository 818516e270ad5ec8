// Changes properties of an object over real time.
//
//   PropertyTween::to(window, 0.4, {.y = 240, .alpha = 1}, {.ease = ease::backOut, .owner = this, .complete = [this] {
//   … }});
//
// The values to start from are taken when the tween starts, after its delay. A newer tween takes over the properties
// that it shares with older ones that would still run then; one that is left with nothing ends without its completion.
#pragma once

#include <functional>
#include <optional>

#include "runtime/base/Object.h"
#include "runtime/time/Ease.h"

class DisplayObject;
class SoundChannel;

struct TweenValues {
    std::optional<double> x = {}, y = {}, scaleX = {}, scaleY = {}, rotation = {}, alpha = {};
};

struct TweenOptions {
    Ease ease = ease::quintOut;
    double delay = 0;
    // Whom the tween works for: it ends with its owner. Without one that is the tweened object itself.
    Object* owner = nullptr;
    std::function<void()> complete = {};
};

class PropertyTween {
public:
    static void to(DisplayObject* object, double seconds, const TweenValues& values, const TweenOptions& options = {});
    static void volume(SoundChannel* channel, double seconds, double volume, const TweenOptions& options = {});

    // Stops every tween of the object, without completions. A tween holds what it moves.
    static void stop(Object* object);
    static bool anyRunning();
    static bool running(Object* object);

    // Moves everything on to the present.
    static void run();
    static void clear();
};
