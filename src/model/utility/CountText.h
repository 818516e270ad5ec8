// "3/10": how many of something there are, and how many there can be.
#pragma once

#include "model/utility/Numbers.h"

inline std::string formatCount(double count, double limit) {
    return Util::numberFormat(count) + "/" + Util::numberFormat(limit);
}
