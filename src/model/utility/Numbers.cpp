/*
 * Writes numbers for display, either shortened with a language's word for the unit or in full with
 * commas between thousands, and rounds values to a fraction or a step.
 */
#include "model/utility/Numbers.h"

#include <algorithm>
#include <cmath>

#include "model/language/LanguageLink.h"
#include "runtime/display/Geometry.h"

namespace Util {

namespace {

// Works leftwards from the decimal point, or from the end without one: "1234567.5" becomes
// "1234,567.5" and then "1,234,567.5". `first` keeps a comma from following the minus sign in
// "-123". Exponent notation is left alone.
std::string grouped(std::string number) {
    if (number.find('e') != number.npos)
        return number;
    const int first = number.starts_with('-') ? 1 : 0;
    for (int at = int(std::min(number.find('.'), number.size())) - 3; at > first; at -= 3)
        number.insert(size_t(at), 1, ',');
    return number;
}

}  // namespace

std::string numberFormat(double number, bool abbreviate, bool shorten, double divide) {
    const struct {
        double unit;
        TextKey link;
        bool used;
    } abbreviations[] = {
        {1e9, lang::NUMBER_ABBREVIATION_BILLION, abbreviate},
        {1e6, lang::NUMBER_ABBREVIATION_MILLION, abbreviate},
        {1e3, lang::NUMBER_ABBREVIATION_THOUSAND, abbreviate && shorten},
    };
    // The largest unit must come first, as the first that fits is taken. Cutting instead of
    // rounding keeps 1,239,999 at 1.23 million. Negative numbers reach no unit and are written in
    // full.
    for (const auto& [unit, link, used] : abbreviations)
        if (used && number >= unit)
            return link({std::floor(number / unit * divide) / divide});
    return grouped(numberText(number));
}

// `decimals` is a factor, not a count of digits: 100 turns 1.239 into 1.24.
double roundedValue(double value, double decimals) {
    return roundHalfUp(value * decimals) / decimals;
}

// With step 5, 13 gives 2.6, then 3, then 15.
double roundToNearest(double step, double value) {
    return roundHalfUp(value / step) * step;
}

}  // namespace Util
