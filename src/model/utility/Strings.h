// String helpers: the characters that input fields accept, and cleaning and checking of typed and received texts.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Util {

// The characters that an input field accepts: letters with or without accents, digits, and some others.
struct CharacterSet {
    bool letters;
    bool digits;
    std::string_view others;

    bool operator()(char32_t character) const;
};

constexpr CharacterSet NAME_RESTRICTIONS{true, true, "-_"};
constexpr CharacterSet GUILD_NAME_RESTRICTIONS{true, true, "-_ "};
constexpr CharacterSet INITIAL_RESTRICTIONS{true, true, ""};
constexpr CharacterSet NUMBER_RESTRICTIONS{false, true, ""};
constexpr CharacterSet EMAIL_RESTRICTIONS{true, true, "-_.@!#$%&'*+/=?^`{|}~"};

// Keeps the characters of NAME_RESTRICTIONS.
std::string getStrippedNameString(std::string_view text);
// Runs of spaces become one, and none is left at the ends.
std::string removeExtraWhiteSpace(std::string_view text);
std::string removeSpaces(std::string text);
// "zh" of "zh_CN" and of "zh-CN".
std::string languageOf(const std::string& locale);
std::string joinByCommas(const std::vector<std::string>& texts);
bool emailIsValid(std::string_view text);

}  // namespace Util
