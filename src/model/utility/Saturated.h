// Sums and products of numbers from the server, which may be as large as it likes.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Util {

// Cuts off the fraction and stops at the limits of an int. Not-a-number gives 0.
inline int saturated(double number) {
    using Limits = std::numeric_limits<int>;
    return std::isnan(number) ? 0 : int(std::clamp<double>(number, Limits::min(), Limits::max()));
}

}  // namespace Util
