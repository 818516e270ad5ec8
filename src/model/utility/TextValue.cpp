/*
 * Writes a double as text, with not-a-number, the infinities and zero handled first.
 */
#include "model/utility/TextValue.h"

#include <charconv>
#include <cmath>

namespace Util {

std::string numberText(double number) {
    if (std::isnan(number))
        return "NaN";
    if (std::isinf(number))
        return number > 0 ? "Infinity" : "-Infinity";
    // Minus zero is equal to zero, so it loses its sign here.
    if (number == 0)
        return "0";
    const double size = std::fabs(number);
    const auto form = size >= 1e-6 && size < 1e21 ? std::chars_format::fixed : std::chars_format::scientific;
    char text[64];
    return {text, std::to_chars(text, text + sizeof text, number, form).ptr};
}

}  // namespace Util
