// What an animated asset says of the animation that it plays.
#pragma once

#include "runtime/base/Event.h"

class AssetEvent : public Event {
public:
    // An animation that plays once is over, and the one that follows it begins.
    static constexpr EventType<AssetEvent> ANIMATION_END{"ANIMATION_END"};
    // The moment in an animation at which a blow lands or an arrow leaves.
    static constexpr EventType<AssetEvent> ANIMATION_TRIGGER{"ANIMATION_TRIGGER"};

    using Event::Event;
};
