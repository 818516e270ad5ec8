// Events of the single pointer, finger or mouse. They bubble from the object that was hit to the stage.
#pragma once

#include "runtime/base/Event.h"
#include "runtime/display/Geometry.h"

class MouseEvent : public Event {
public:
    // Press and release on the same object.
    static constexpr EventType<MouseEvent> CLICK{"click"};
    static constexpr EventType<MouseEvent> DOWN{"mouseDown"};
    static constexpr EventType<MouseEvent> UP{"mouseUp"};
    static constexpr EventType<MouseEvent> MOVE{"mouseMove"};
    // Sent once when the pointer enters an object or its descendants, and once when it has left them all. These two do
    // not bubble.
    static constexpr EventType<MouseEvent> OVER{"mouseOver"};
    static constexpr EventType<MouseEvent> OUT{"mouseOut"};
    static constexpr EventType<MouseEvent> WHEEL{"mouseWheel"};
    static constexpr EventType<MouseEvent> RIGHT_CLICK{"rightClick"};

    explicit MouseEvent(EventType<MouseEvent> type, Point stagePoint = {}, bool control = false, int delta = 0)
        : Event(type, type.name != OVER.name && type.name != OUT.name),
          stagePoint(stagePoint),
          control(control),
          delta(delta) {}

    const Point stagePoint;
    const bool control;
    // 3 for each notch of the wheel, above 0 away from the player.
    const int delta;
};
