// Shows the frames per second, and below how many objects are on the stage.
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

    // Frames since the last refresh, and the time of that refresh.
    int _ticks = 0;
    std::optional<std::int64_t> _last;
    const Ref<DebugText> _objects = make<DebugText>(16, Margins{5, 4, 4});
};
