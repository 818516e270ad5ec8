/*
 * Checks the conversions between UTF-8, UTF-16 and UTF-32, the cutting of text by UTF-16 units and
 * the change of case. Broken input is never refused; it turns into replacement characters, and the
 * result then converts back and forth without further change.
 */
#include <gtest/gtest.h>

#include "runtime/text/Utf.h"

namespace {

TEST(Utf, ConvertsBothWaysAndReplacesWhatIsBroken) {
    struct Case {
        std::string utf8;
        std::u32string characters;
    };
    const Case cases[] = {
        {"a\xC3\xA9\xE5\x89\x91\xF0\x9F\x97\xA1", U"aé剑🗡"},
        {"a\x80z", U"a\uFFFDz"},                            // continuation without a beginning
        {"\xC0\xAF", U"\uFFFD\uFFFD"},                      // longer than needed
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},            // a surrogate
        {"\xF4\x90\x80\x80", U"\uFFFD\uFFFD\uFFFD\uFFFD"},  // beyond the last character
        {"\xE5\x89(", U"\uFFFD("},                          // cut off within the text
        {"x\xF0\x9F\x97", U"x\uFFFD"},                      // and at its end
    };
    for (const Case& c : cases) {
        EXPECT_EQ(toUtf32(c.utf8), c.characters) << c.utf8;
        const std::string sound = toUtf8(c.characters);
        EXPECT_EQ(toUtf32(sound), c.characters) << c.utf8;
        EXPECT_EQ(toUtf8(toUtf16(c.utf8)), sound) << c.utf8;
        EXPECT_EQ(utf16Length(c.utf8), int(toUtf16(c.utf8).size())) << c.utf8;
    }
    // The surrogates stand in the wrong order, so they make no pair and each is replaced by
    // itself.
    EXPECT_EQ(toUtf8(std::u16string{u'a', 0xDE00, 0xD83D, u'b', 0xD83D}), "a\uFFFD\uFFFDb\uFFFD");
}

TEST(Utf, CutsInUnitsButNeverWithinACharacter) {
    const std::string text = "é剑🗡z";
    // The place in the list is the number of units. The sword takes units 3 and 4, so 3 still
    // gives "é剑"; 6 is past the end and gives all.
    const std::string prefixes[] = {"", "é", "é剑", "é剑", "é剑🗡", "é剑🗡z", "é剑🗡z"};
    for (int units = 0; units < int(std::size(prefixes)); ++units)
        EXPECT_EQ(utf16Prefix(text, units), prefixes[units]) << units;
    EXPECT_EQ(utf16Prefix(text, -1), "");
}

TEST(Utf, ChangesCaseInAnyScript) {
    // "ß" stays one letter and does not become "SS".
    EXPECT_EQ(toUpper("sell é ж ａ 剑 ß"), "SELL É Ж Ａ 剑 ß");
    EXPECT_EQ(toLower("SELL É Ж Ａ 剑"), "sell é ж ａ 剑");
}

}  // namespace
