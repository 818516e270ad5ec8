// The key of a text in the language table, written where the text is used. Calling it gives the text, so a key can
// never be shown by mistake.
//
//   "ui_save"_text()    "ui_friend_remove_confirm"_text({name})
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

// A family of keys that are built around a number, such as "modifier_12_name".
struct NumberedTextKey {
    const char* prefix;
    const char* suffix;

    std::string operator()(int number, const TextValues& values = {}, bool color = false) const;
    std::string key(int number) const;
};
