#include "model/language/TextKey.h"

#include "model/language/Language.h"

std::string TextKey::operator()(const TextValues& values, bool color) const {
    return Language::getString(_key, values, color);
}

std::string NumberedTextKey::operator()(int number, const TextValues& values, bool color) const {
    return Language::getString(key(number), values, color);
}

std::string NumberedTextKey::key(int number) const {
    return prefix + std::to_string(number) + suffix;
}
