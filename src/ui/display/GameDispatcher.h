// The frame clock, the game's time base: every animation and movement is stepped from its FRAME_UPDATE.
#pragma once

#include <cstdint>

#include "events/game/GameEvent.h"
#include "runtime/base/EventDispatcher.h"

class Stage;

class GameDispatcher : public EventDispatcher {
public:
    // The rate at which all animated art is drawn.
    static constexpr double CLIP_RATE = 30;

    explicit GameDispatcher(Stage* stage);

private:
    void onEnterFrame();
    void onOrientationChange();

    Stage* _stage;
    std::int64_t _previous;
};
