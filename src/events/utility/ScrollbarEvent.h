// Input that moves a scroll bar from outside: the mouse wheel and swipes.
#pragma once

#include "runtime/base/Event.h"

class ScrollbarEvent : public Event {
public:
    // A turn of the wheel, or a step of a swipe.
    static constexpr EventType<ScrollbarEvent> TRIGGERED{"TRIGGERED"};
    // Before TRIGGERED at every step of a swipe that has passed its threshold.
    static constexpr EventType<ScrollbarEvent> SWIPE_BEGIN{"SWIPE_BEGIN"};
    static constexpr EventType<ScrollbarEvent> SWIPE_END{"SWIPE_END"};

    using Event::Event;
};
