// Events of a sliding window. A window that only hides for a while sends none.
#pragma once

#include "runtime/base/Event.h"

class TweenEvent : public Event {
public:
    static constexpr EventType<TweenEvent> SCROLL_IN_START{"SCROLL_IN_START"};
    static constexpr EventType<TweenEvent> SCROLL_IN_COMPLETE{"SCROLL_IN_COMPLETE"};
    static constexpr EventType<TweenEvent> SCROLL_OUT_START{"SCROLL_OUT_START"};
    static constexpr EventType<TweenEvent> SCROLL_OUT_COMPLETE{"SCROLL_OUT_COMPLETE"};

    using Event::Event;
};
