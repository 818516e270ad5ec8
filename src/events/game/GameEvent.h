// Events of the frame clock: a new frame, a new screen size, a new orientation of the device.
#pragma once

#include "runtime/base/Event.h"

class GameEvent : public Event {
public:
    static constexpr EventType<GameEvent> FRAME_UPDATE{"FRAME_UPDATE"};
    static constexpr EventType<GameEvent> SCREEN_UPDATE{"SCREEN_UPDATE"};
    static constexpr EventType<GameEvent> ORIENTATION_UPDATE{"ORIENTATION_UPDATE"};

    explicit GameEvent(EventType<GameEvent> type, double timeDelta = 0, double frameDelta = 0)
        : Event(type),
          timeDelta(timeDelta),
          frameDelta(frameDelta) {}

    // The time since the last frame, counted in frames of the display and in frames of the art (30 a second).
    const double timeDelta;
    const double frameDelta;
};
