/*
 * Masks or refuses bad words by searching a lower-case copy of the text for the words of
 * FilterBook. A hit is spared when the run of letters around it contains an allowed word.
 */
#include "model/filter/Filter.h"

#include <algorithm>

#include "model/filter/FilterBook.h"
#include "runtime/text/Utf.h"

namespace {

bool isLetter(char16_t character) {
    return character >= 'a' && character <= 'z';
}

// The run of letters in which a bad word begins; behind a first character that is no letter, the run that follows.
std::u16string_view enclosingWord(std::u16string_view text, size_t at) {
    if (!isLetter(text[at]))
        ++at;
    // Searches backwards from the hit, then forwards: in "a class" with at 4, the run is 2 to 7,
    // "class".
    const auto begin = std::find_if_not(text.rend() - at, text.rend(), isLetter).base();
    const auto end = std::find_if_not(text.begin() + at, text.end(), isLetter);
    return {begin, end};
}

}  // namespace

std::string Filter::filter(std::string_view text) {
    // Hits are found in the lowered copy and masked at the same positions in the shown one.
    std::u16string shown = toUtf16(text), lowered = toUtf16(toLower(text));
    for (const std::u16string& word : FilterBook::words()) {
        for (size_t at = 0; (at = lowered.find(word, at)) != lowered.npos; at += word.size()) {
            if (FilterBook::allowWord(enclosingWord(lowered, at)))
                continue;
            std::fill_n(shown.begin() + at, word.size(), u'*');
            // Masked here too, so that later words cannot match the same letters.
            std::fill_n(lowered.begin() + at, word.size(), u'*');
        }
    }
    return toUtf8(shown);
}

bool Filter::allow(std::string_view text) {
    const std::u16string lowered = toUtf16(toLower(text));
    return std::ranges::all_of(FilterBook::words(), [&lowered](const std::u16string& word) {
        const size_t at = lowered.find(word);
        return at == lowered.npos || FilterBook::allowWord(enclosingWord(lowered, at));
    });
}
