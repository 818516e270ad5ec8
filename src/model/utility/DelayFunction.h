// Timers::after() in seconds, the unit of the game's animations and data tables.
#pragma once

#include "runtime/time/Timer.h"

class DelayFunction {
public:
    static void delay(double seconds, Object* owner, std::function<void()> call) {
        Timers::after(seconds * 1000, owner, std::move(call));
    }
};
