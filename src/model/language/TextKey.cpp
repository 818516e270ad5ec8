/*
 * Turns a fixed key, or one composed around a number, into its text by handing it to
 * Language::getString().
 */
#include "model/language/TextKey.h"

#include "model/language/Language.h"

std::string TextKey::operator()(const TextValues& values, bool color) const {
    return Language::getString(_key, values, color);
}

std::string numberedText(const char* prefix, int number, const char* suffix, const TextValues& values, bool color) {
    return Language::getString(prefix + std::to_string(number) + suffix, values, color);
}
