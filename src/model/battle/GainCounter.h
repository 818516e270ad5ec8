// Counts a gain up into its total, a step each frame.
#pragma once

#include <algorithm>
#include <cstdint>

#include "runtime/display/Geometry.h"

class GainCounter {
public:
    // `total` includes the gain. The count takes about `frames` steps, or fewer for a small gain; a loss takes none.
    GainCounter(std::int64_t total, std::int64_t gain, double frames)
        : _total(total),
          _pending(std::max<std::int64_t>(gain, 0)),
          _tick(frames <= 1 ? _pending : std::max<std::int64_t>(1, roundHalfUp(double(_pending) / frames))) {}

    std::int64_t current() const { return _total - _pending; }
    std::int64_t pending() const { return _pending; }
    void step() { _pending -= std::min(_tick, _pending); }

private:
    std::int64_t _total, _pending, _tick;
};
