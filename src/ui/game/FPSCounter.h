// How many frames are drawn in a second.
#pragma once

#include <cstdint>
#include <optional>

#include "ui/utility/DebugText.h"

class FPSCounter : public DebugText {
public:
    FPSCounter();

private:
    void onFrame();
    void show(double rate);

    // Frames since the last refresh, and when that was: at first with the first frame.
    int _ticks = 0;
    std::optional<std::int64_t> _last;
};
