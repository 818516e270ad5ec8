// Texts in the zlib format, as large documents travel.
#pragma once

#include <string>
#include <string_view>

std::string compressString(std::string_view text);
// Empty when the bytes are damaged or hold a text larger than the limit.
std::string uncompressString(std::string_view bytes, size_t limit = 64u << 20);
