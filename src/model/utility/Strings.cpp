/*
 * Cleans and checks texts against explicit lists of characters, so that the results do not depend
 * on the device's locale. Names are filtered as whole code points, by way of UTF-32, while spaces
 * and e-mail addresses are handled byte by byte.
 */
#include "model/utility/Strings.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <functional>

#include "model/utility/Parse.h"
#include "runtime/text/Utf.h"

namespace Util {

namespace {

constexpr std::string_view LATIN = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
constexpr std::string_view DIGITS = "0123456789";

bool isLetter(char32_t character) {
    constexpr char32_t MULTIPLICATION_SIGN = 0xD7, DIVISION_SIGN = 0xF7;
    if (character < 0x80)
        return LATIN.find(char(character)) != LATIN.npos;
    // The accented letters of Latin-1; the two signs lie in the middle of that range.
    return character >= 0xC0 && character <= 0xFF && character != MULTIPLICATION_SIGN && character != DIVISION_SIGN;
}

// An empty text fails, which refuses an address that begins with "@".
bool madeOf(std::string_view text, std::string_view characters, std::string_view more) {
    return !text.empty() && std::ranges::all_of(text, [&](char character) {
        return characters.find(character) != characters.npos || more.find(character) != more.npos;
    });
}

}  // namespace

bool CharacterSet::operator()(char32_t character) const {
    if (letters && isLetter(character))
        return true;
    // Must come before the casts below: cut to eight bits, U+0130 would pass as the digit 0.
    if (character >= 0x80)
        return false;
    return (digits && DIGITS.find(char(character)) != DIGITS.npos) || others.find(char(character)) != others.npos;
}

std::string getStrippedNameString(std::string_view text) {
    std::u32string characters = toUtf32(text);
    std::erase_if(characters, std::not_fn(NAME_RESTRICTIONS));
    return toUtf8(characters);
}

std::string removeExtraWhiteSpace(std::string_view text) {
    std::string result(text);
    // Only neighbouring spaces are merged. A tab inside the text stays, but goes at the ends.
    const auto rest = std::ranges::unique(result, [](char a, char b) { return a == ' ' && b == ' '; });
    result.erase(rest.begin(), rest.end());
    return std::string(trim(result, " \t"));
}

std::string removeSpaces(std::string text) {
    std::erase(text, ' ');
    return text;
}

std::string languageOf(const std::string& locale) {
    for (char mark : {'_', '-'})
        if (const size_t end = locale.find(mark); end != locale.npos && end > 0)
            return locale.substr(0, end);
    return locale;
}

std::string joinByCommas(const std::vector<std::string>& texts) {
    return fmt::format("{}", fmt::join(texts, ", "));
}

bool emailIsValid(std::string_view text) {
    const size_t at = text.find('@');
    if (at == text.npos || !madeOf(text.substr(0, at), LATIN, "0123456789._%+-"))
        return false;
    auto labels = split(text.substr(at + 1), '.');
    const std::string_view last = labels.back();
    labels.pop_back();
    // "me@home" ends in four letters but is refused, as no label stands before them.
    return madeOf(last, LATIN, "") && last.size() >= 2 && last.size() <= 4 && !labels.empty() &&
           std::ranges::all_of(labels, [](std::string_view label) { return madeOf(label, LATIN, "0123456789-"); });
}

}  // namespace Util
