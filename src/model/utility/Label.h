// "Cost:", the name of what stands beside or below it.
#pragma once

#include <algorithm>
#include <string>

namespace Util {

// A Chinese name takes the wide colon of its script; a narrow one would touch its last character.
inline std::string formatLabel(const std::string& name) {
    // The first byte of a Chinese character in UTF-8.
    const auto chinese = [](char unit) { return unit >= '\xE3' && unit <= '\xE9'; };
    return name + (std::ranges::any_of(name, chinese) ? "：" : ":");
}

}  // namespace Util
