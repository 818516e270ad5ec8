// How many frames are drawn in a second.
#pragma once

#include <cstdint>

#include "ui/utility/DebugText.h"

class FPSCounter : public DebugText {
public:
    FPSCounter();

private:
    void onFrame();
    void show(double rate);

    int _ticks = 0;
    std::int64_t _last;
};
