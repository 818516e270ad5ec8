// What fills a numbered placeholder of a text.
#pragma once

#include <string>
#include <type_traits>
#include <utility>
#include <vector>

namespace Util {

// The shortest decimal text that reads back to the same value; a whole number has no decimal point.
std::string numberText(double number);

}  // namespace Util

// A text as it is, a number as its shortest text, a flag as "true" or "false".
struct TextValue {
    std::string text;

    TextValue(std::string value) : text(std::move(value)) {}
    TextValue(const char* value) : text(value) {}
    template <class Number>
    requires std::is_arithmetic_v<Number> TextValue(Number value) {
        if constexpr (std::is_same_v<Number, bool>)
            text = value ? "true" : "false";
        else if constexpr (std::is_integral_v<Number>)
            text = std::to_string(value);
        else
            text = Util::numberText(value);
    }
};

using TextValues = std::vector<TextValue>;
