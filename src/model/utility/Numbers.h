// How numbers are rounded, written and coloured.
#pragma once

#include <string>

#include "runtime/display/Color.h"

namespace Util {

// A better, an unchanged and a worse value.
constexpr Color COLOR_HIGH = 0x00FF00;
constexpr Color COLOR_MEDIUM = 0xFFFFFF;
constexpr Color COLOR_LOW = 0xFF0000;

// "1,234.5", or from a million on "1.23M" in the language's own words; with `shorten` from a thousand on.
// `divide` says how much of a fraction is left: 100 keeps hundredths.
std::string numberFormat(double number, bool abbreviate = true, bool shorten = false, double divide = 100);

double roundedValue(double value, double decimals = 100);
double roundToNearest(double step, double value);

}  // namespace Util
