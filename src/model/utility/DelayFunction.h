// A call after some seconds of real time. It comes from the loop, never from within delay(), and ends with its owner.
#pragma once

#include "runtime/time/Timer.h"

class DelayFunction {
public:
    static void delay(double seconds, Object* owner, std::function<void()> call) {
        Timers::after(seconds * 1000, owner, std::move(call));
    }
};
