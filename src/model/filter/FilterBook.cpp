/*
 * Loads the two word lists from XML and tests words against the allowed one. Until init has run
 * both are empty, and no word is kept out.
 */
#include "model/filter/FilterBook.h"

#include <algorithm>

#include "model/xml/XMLReader.h"
#include "runtime/text/Utf.h"

std::vector<std::u16string> FilterBook::_words, FilterBook::_allowed;

void FilterBook::init(const XMLReader& document) {
    // Both lists are lowered and converted alike, because matching compares exact units.
    const auto read = [&document](const char* element) {
        std::vector<std::u16string> words;
        for (const XMLReader& word : document.children(element))
            words.push_back(toUtf16(toLower(word.content().written)));
        return words;
    };
    _words = read("word");
    _allowed = read("allow");
    // An empty word would stand in every text, and no name would be allowed.
    std::erase(_words, u"");
}

bool FilterBook::allowWord(std::u16string_view word) {
    // A part is enough: with "class" allowed, "classes" passes.
    return std::ranges::any_of(_allowed,
                               [word](const std::u16string& allowed) { return word.find(allowed) != word.npos; });
}
