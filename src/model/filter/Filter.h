// Keeps bad words from being read. A word that contains an allowed one, as "class" may, is left alone.
#pragma once

#include <string>
#include <string_view>

class Filter {
public:
    // The text with an asterisk for every character of a bad word.
    static std::string filter(std::string_view text);
    // Whether the text will do as a name.
    static bool allow(std::string_view text);
};
