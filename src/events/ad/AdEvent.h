// The result of one rewarded advert.
#pragma once

#include "runtime/base/Event.h"

class AdEvent : public Event {
public:
    using Type = EventType<AdEvent>;
    static constexpr Type AD_COMPLETE{"AD_COMPLETE"};
    static constexpr Type AD_ABANDONED{"AD_ABANDONED"};

    AdEvent(Type type, int duration) : Event(type), duration(duration) {}

    // In milliseconds.
    const int duration;
};
