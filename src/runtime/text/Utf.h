// Texts are UTF-8 inside; rules that count or cut characters mean 16-bit units.
#pragma once

#include <string>
#include <string_view>

// Malformed input gives U+FFFD, never an error.
std::u32string toUtf32(std::string_view text);
std::string toUtf8(std::u32string_view text);
std::u16string toUtf16(std::string_view text);
std::string toUtf8(std::u16string_view text);
int utf16Length(std::string_view text);
// Cuts to a number of 16-bit units, never within a character.
std::string utf16Prefix(std::string_view text, int units);
std::string toUpper(std::string_view text);
std::string toLower(std::string_view text);
