// Changes properties of an object over real time.
//
//   PropertyTween::to(window, 0.4, {.y = 240, .alpha = 1}, {.owner = this, .complete = [this] { … }});
//   PropertyTween::number<&ScrollBar::scrollPosition, &ScrollBar::scrollTo>(bar, 0.4, 7);
//
// A tween owns its object while it runs, and starts from the values that the object has after the delay. A newer tween
// takes over the properties that it shares with older ones that would still run then; one that is left with nothing
// ends without its completion.
#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "runtime/base/Object.h"
#include "runtime/time/Ease.h"

class DisplayObject;

struct TweenValues {
    std::optional<double> x = {}, y = {}, scaleX = {}, scaleY = {}, rotation = {}, alpha = {};
};

struct TweenOptions {
    Ease ease = ease::quintOut;
    double delay = 0;
    // The tween ends with this owner; by default it is the tweened object.
    Object* owner = nullptr;
    std::function<void()> complete = {};
};

struct TweenedProperty {
    double (*get)(const Object& object);
    void (*set)(Object& object, double value);
};

class PropertyTween {
public:
    static void to(DisplayObject* object, double seconds, const TweenValues& values, const TweenOptions& options = {});
    // Tweens any numeric property, given its getter and setter.
    template <auto GET, auto SET, class T>
    static void number(T* object, double seconds, double value, const TweenOptions& options = {}) {
        add(object, seconds, {{&PROPERTY<T, GET, SET>, value}}, options);
    }

    // Stops every tween of the object without running its completion.
    static void stop(Object* object);
    static bool anyRunning();
    static bool running(Object* object);

    // Updates all tweens to the current time.
    static void run();
    static void clear();

private:
    template <class T, auto GET, auto SET>
    static constexpr TweenedProperty PROPERTY{
        [](const Object& object) { return (static_cast<const T&>(object).*GET)(); },
        [](Object& object, double value) { (static_cast<T&>(object).*SET)(value); }};

    using Goals = std::vector<std::pair<const TweenedProperty*, double>>;
    static void add(Object* object, double seconds, const Goals& goals, const TweenOptions& options);
};
