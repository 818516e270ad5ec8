/*
 * Flattens a text to a single line by blanking the characters that could break or disturb it.
 */
#include "model/chat/ChatText.h"

#include "runtime/text/Utf.h"

std::string ChatText::oneLine(std::string_view text) {
    constexpr char16_t LINE_SEPARATOR = 0x2028, PARAGRAPH_SEPARATOR = 0x2029;
    std::u16string units = toUtf16(text);
    // Each unit is replaced by one blank, so "\r\n" leaves two. Surrogates lie outside these
    // ranges, so emoji survive.
    for (char16_t& unit : units)
        if (unit < 0x20 || (unit >= 0x7F && unit < 0xA0) || unit == LINE_SEPARATOR || unit == PARAGRAPH_SEPARATOR)
            unit = u' ';
    return toUtf8(units);
}
