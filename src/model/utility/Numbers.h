// How numbers are rounded, written and coloured.
#pragma once

#include <string>

#include "runtime/display/Color.h"

namespace Util {

// The colours of a better, an unchanged and a worse value.
constexpr Color COLOR_HIGH = 0x00FF00;
constexpr Color COLOR_MEDIUM = 0xFFFFFF;
constexpr Color COLOR_LOW = 0xFF0000;

// Writes "1,234.5". With `abbreviate`, a million and more becomes "1.23M" in the language's own words; with `shorten`
// also a thousand and more. `divide` is the precision of the abbreviated number: 100 keeps hundredths.
std::string numberFormat(double number, bool abbreviate = true, bool shorten = false, double divide = 100);

double roundedValue(double value, double decimals = 100);
double roundToNearest(double step, double value);

}  // namespace Util
