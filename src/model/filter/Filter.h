// The profanity filter. A word that contains an allowed word, such as "class", is left alone.
#pragma once

#include <string>
#include <string_view>

class Filter {
public:
    // The text with an asterisk for every character of a bad word.
    static std::string filter(std::string_view text);
    // Whether the text is acceptable as a name.
    static bool allow(std::string_view text);
};
