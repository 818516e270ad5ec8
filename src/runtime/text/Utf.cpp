/*
 * Converts texts between UTF-8, UTF-16 and UTF-32, and measures, cuts and changes the case of
 * UTF-8. Decoding goes through the two next() functions, which need an index within the text and
 * move it by at least one unit, so the loops over a text end even on malformed input. append() is
 * their counterpart for writing UTF-8.
 */
#include "runtime/text/Utf.h"

#include <hb.h>
#include <wctype.h>

namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;

// Reads one character and moves past it; past a broken one as far as its bytes could have begun a sound one.
char32_t next(std::string_view text, std::size_t& at) {
    const unsigned char first = text[at++];
    if (first < 0x80)
        return first;
    // Bytes from 0x80 to 0xC1 either continue a character or would begin a needlessly long form;
    // those above 0xF4 would lead beyond U+10FFFF.
    const int following = first < 0xC2 || first > 0xF4 ? 0 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
    if (following == 0)
        return REPLACEMENT;
    // Keeps the payload of the first byte. For E2 82 AC that is 2; the next bytes make it 0x82 and
    // then 0x20AC.
    char32_t value = first & (0x3F >> following);
    for (int i = 0; i < following; ++i) {
        // The unfitting byte is not consumed, as it may begin a character itself: E2 41 gives
        // U+FFFD and then "A".
        if (at == text.size() || (text[at] & 0xC0) != 0x80)
            return REPLACEMENT;
        value = value << 6 | (text[at] & 0x3F);
        // The second byte tells longer forms than needed, surrogates and what lies beyond the last character.
        if (i == 0 && following == 2 && (value < 0x20 || value >> 5 == 0xD800 >> 11))
            return REPLACEMENT;
        // After the second of four bytes, the value is the character without its lowest 12 bits,
        // so 0x10 stands for U+10000 and 0x10F for the last block.
        if (i == 0 && following == 3 && (value < 0x10 || value > 0x10F))
            return REPLACEMENT;
        ++at;
    }
    return value;
}

char32_t next(std::u16string_view text, std::size_t& at) {
    const char16_t first = text[at++];
    if (first < 0xD800 || first > 0xDFFF)
        return first;
    // A half without its partner is replaced alone; the unit after it is read on its own next
    // time.
    if (first > 0xDBFF || at == text.size() || text[at] < 0xDC00 || text[at] > 0xDFFF)
        return REPLACEMENT;
    // D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600.
    return 0x10000 + ((first - 0xD800) << 10) + (text[at++] - 0xDC00);
}

void append(std::string& text, char32_t character) {
    if (character > 0x10FFFF || (character >= 0xD800 && character <= 0xDFFF))
        character = REPLACEMENT;
    if (character < 0x80) {
        text += char(character);
        return;
    }
    const int following = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    // The first byte carries one more leading 1 than there are following bytes: for U+20AC, 0xE0 |
    // 2 = 0xE2.
    text += char((0xFF00 >> (following + 1) & 0xFF) | character >> 6 * following);
    for (int i = following - 1; i >= 0; --i)
        text += char(0x80 | (character >> 6 * i & 0x3F));
}

constexpr int unitsOf(char32_t character) {
    return character < 0x10000 ? 1 : 2;
}

// Case by Unicode's rules, whatever the system's language. One character always becomes one.
locale_t unicodeLocale() {
    static const locale_t locale = [] {
        const locale_t found = newlocale(LC_CTYPE_MASK, "C.UTF-8", locale_t());
        // The global locale is copied because the `_l` functions do not accept LC_GLOBAL_LOCALE
        // itself.
        return found ? found : duplocale(LC_GLOBAL_LOCALE);
    }();
    return locale;
}

std::string mapped(std::string_view text, char firstLetter, wint_t (*map)(wint_t, locale_t)) {
    // Most texts are plain and need no locale.
    std::string result(text);
    unsigned char bytes = 0;
    for (char& character : result) {
        bytes |= static_cast<unsigned char>(character);
        // Flips bit 0x20 of the 26 letters from `firstLetter` on. The unsigned cast turns
        // characters before it into large numbers, which fail the comparison.
        character = char(character ^ (static_cast<unsigned char>(character - firstLetter) < 26) << 5);
    }
    if (bytes < 0x80)
        return result;
    // Starts again from the untouched `text`. On this path malformed bytes come out as U+FFFD.
    result.clear();
    for (std::size_t at = 0; at < text.size();)
        append(result, char32_t(map(wint_t(next(text, at)), unicodeLocale())));
    return result;
}

}  // namespace

std::u32string toUtf32(std::string_view text) {
    std::u32string result;
    result.reserve(text.size());
    for (std::size_t at = 0; at < text.size();)
        result += next(text, at);
    return result;
}

std::string toUtf8(std::u32string_view text) {
    std::string result;
    result.reserve(text.size());
    for (char32_t character : text)
        append(result, character);
    return result;
}

std::u16string toUtf16(std::string_view text) {
    std::u16string result;
    // Enough room: a character of up to three bytes makes one unit, one of four bytes makes two.
    result.reserve(text.size());
    for (std::size_t at = 0; at < text.size();) {
        const char32_t character = next(text, at);
        if (unitsOf(character) == 1) {
            result += char16_t(character);
        } else {
            result += char16_t(0xD800 + ((character - 0x10000) >> 10));
            result += char16_t(0xDC00 + (character & 0x3FF));
        }
    }
    return result;
}

std::string toUtf8(std::u16string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t at = 0; at < text.size();)
        append(result, next(text, at));
    return result;
}

int utf16Length(std::string_view text) {
    int units = 0;
    for (std::size_t at = 0; at < text.size();)
        units += unitsOf(next(text, at));
    return units;
}

std::string utf16Prefix(std::string_view text, int units) {
    std::size_t end = 0;
    // `end` follows `at` only after a character has fitted. With 2 units, "a" and then U+1F600
    // leave 1 and then -1, so just "a" is kept.
    for (std::size_t at = 0; at < text.size(); end = at) {
        units -= unitsOf(next(text, at));
        if (units < 0)
            break;
    }
    return std::string(text.substr(0, end));
}

char32_t characterAt(std::u16string_view text, std::size_t index) {
    return next(text, index);
}

bool isMark(char32_t character) {
    // This also decides for the soft hyphen, U+00AD: it is a format character, but does not count
    // as a mark here.
    if (character < 0x300)
        return false;
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
            return true;
        default:
            return false;
    }
}

std::string toUpper(std::string_view text) {
    return mapped(text, 'a', towupper_l);
}

std::string toLower(std::string_view text) {
    return mapped(text, 'A', towlower_l);
}
