// Names for the codes that keyboard events carry.
#pragma once

#include <string>
#include <string_view>

class KeyCodes {
public:
    // "W", "UP" and so on, as written in the table; 0, which no key has, for an unknown name.
    static int getKeyCode(std::string_view name);
    // The digit or the capital where a key has several names; empty for a code without a name.
    static std::string getKeyName(int keyCode);
};
