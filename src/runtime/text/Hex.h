// Bytes as text.
#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>

namespace Util {

// Two lower-case digits for each byte, with colons between them if asked.
inline std::string bytesToHex(std::string_view bytes, bool colons = false) {
    std::string text;
    for (const unsigned char byte : bytes)
        text += fmt::format("{}{:02x}", colons && !text.empty() ? ":" : "", byte);
    return text;
}

}  // namespace Util
