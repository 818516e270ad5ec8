// The words that are kept out of the chat and out of names, and the words in which they are harmless.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class XMLReader;

class FilterBook {
public:
    static void init(const XMLReader& document);

    // All are in lower case and in 16-bit units, as the filter compares them.
    static const std::vector<std::u16string>& words() { return _words; }
    // Whether the word contains an allowed one.
    static bool allowWord(std::u16string_view word);

private:
    static std::vector<std::u16string> _words, _allowed;
};
