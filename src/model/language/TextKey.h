// The key of a text in the language table. Calling it gives the text, so a key can never be shown by mistake.
//
//   lang::UI_SAVE()    lang::UI_FRIEND_REMOVE_CONFIRM({name})    "ui_no_friends"_text()
//
// Keys that come in data rows and messages go to Language::getString().
#pragma once

#include <cstddef>
#include <string>

#include "model/utility/TextValue.h"

class TextKey {
public:
    // The empty key.
    constexpr TextKey() = default;

    // Returns the text as HTML, with "#value1#" and so on filled from `values`. With `color`, the values are green.
    std::string operator()(const TextValues& values = {}, bool color = false) const;
    constexpr explicit operator bool() const { return *_key; }

private:
    // Only the literal makes keys: a test finds them in the source files, and looks for their texts.
    friend consteval TextKey operator""_text(const char* key, std::size_t length);
    constexpr explicit TextKey(const char* key) : _key(key) {}

    const char* _key = "";
};

consteval TextKey operator""_text(const char* key, std::size_t) {
    return TextKey(key);
}

// The text whose key is composed around a number, such as "modifier_12_name".
std::string numberedText(const char* prefix, int number, const char* suffix, const TextValues& values = {},
                         bool color = false);
