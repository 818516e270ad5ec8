// The key of a text in the language table. Calling it gives the text, so a key can never be shown by mistake.
#pragma once

#include <string>

#include "model/utility/TextValue.h"

class TextKey {
public:
    constexpr explicit TextKey(const char* key) : _key(key) {}

    // Returns the text as HTML, with "#value1#" and so on filled from `values`. With `color`, the values are green.
    std::string operator()(const TextValues& values = {}, bool color = false) const;
    constexpr const char* key() const { return _key; }

private:
    const char* _key;
};

// A family of keys that are built around a number, such as "modifier_12_name".
struct NumberedTextKey {
    const char* prefix;
    const char* suffix;

    std::string operator()(int number, const TextValues& values = {}, bool color = false) const;
    std::string key(int number) const;
};
