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
// Cuts the text to a number of 16-bit units, never within a character.
std::string utf16Prefix(std::string_view text, int units);
// Whether a unit is the second of the two that make one character.
constexpr bool isSecondHalf(char16_t unit) {
    return (unit & 0xFC00) == 0xDC00;
}
// Returns the character that begins at a unit.
char32_t characterAt(std::u16string_view text, std::size_t index);
// Whether a character belongs to the one before it: accents, vowel signs, joiners.
bool isMark(char32_t character);
std::string toUpper(std::string_view text);
std::string toLower(std::string_view text);
