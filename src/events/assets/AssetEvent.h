// Events that an animated asset sends about its current animation.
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
