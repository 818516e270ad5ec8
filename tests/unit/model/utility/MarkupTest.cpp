/*
 * Checks how texts with marks become HTML: carets and braces colour a span, !break! starts a new
 * line, and tags insert the names of materials and rarities. parseStringValues fills the numbered
 * placeholders, and its result may go through parseString again. Text from outside must therefore
 * pass through verbatim or parseName first, so that its characters are not taken for marks. The
 * tests with tags need the language table and the books filled beforehand.
 */
#include "model/utility/Markup.h"

#include "../BookTest.h"
#include "model/material/MaterialBook.h"
#include "model/rarity/RarityBook.h"
#include "runtime/text/Markup.h"

using namespace Util;

namespace {

// Short for the elements that the marks become.
std::string html(std::string text) {
    for (const auto& [mark, element] :
         {std::pair("<g>", "<font color='#00FF00'>"), {"<y>", "<font color='#FFFF00'>"}, {"</>", "</font>"}})
        text = fillPlaceholder(text, mark, element);
    return text;
}

}  // namespace

TEST(Markup, Spans) {
    struct {
        const char *text, *result;
    } cases[] = {
        {"Deal ^120^ to {all} foes!break!Done", "Deal <g>120</> to <y>all</> foes<br>Done"},
        {"^^", "<g></>"},
        {"one ^ two", "one ^ two"},
        {"^a^ b ^ {c", "<g>a</> b ^ {c"},
        {"{a {b} c}", "<y>a <y>b</> c</>"},
        {"A!BREAK!b", "A<br>b"},
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(parseString(text), html(result)) << text;
    // With false the marks go and no colour is added.
    EXPECT_EQ(parseString("^x^ {y}", false), "x y");
}

TEST(Markup, EndsWithAValueThatHoldsItsOwnPlaceholder) {
    EXPECT_TRUE(parseStringValues("#value1#", {"#value1#"}, false) == "#value1#");
    // The value holds its placeholder twice, so filling it again and again would double the text
    // each time; the size limit shows that this stops.
    EXPECT_LT(parseStringValues("#value1#", {"#value1##value1#"}).size(), 100000u);
}

TEST(Markup, Values) {
    // An empty value leaves its placeholder in the text, just like a value that was not given.
    EXPECT_EQ(parseStringValues("#VALUE1# #value2# #value3#", {"a", ""}), html("<g>a</> #value2# #value3#"));
    // The false turns off the colour of the value, not that of the braces around it.
    EXPECT_EQ(parseStringValues("{#value1#}", {5}, false), html("<y>5</>"));
}

TEST(Markup, NamesAndColours) {
    EXPECT_EQ(parseName("Ann", "ABC"), "<font color='#CBC4D0'>[ABC]</font> Ann");
    // Braces and angle brackets are escaped, so a name can bring in neither marks nor elements.
    EXPECT_EQ(parseName("{Ann}", "<b>", false), "[&lt;b&gt;] &#123;Ann&#125;");
    EXPECT_EQ(parseName("<b>Ann"), "&lt;b&gt;Ann");
    // The colour is written without leading zeros: 0x0000FF becomes FF.
    EXPECT_EQ(colorString("x", 0x0000FF), "<font color='#FF'>x</font>");
    EXPECT_EQ(colorUint("FFE96A"), 0xFFE96Au);
    // The whole text must be a hexadecimal number; one stray character gives 0.
    EXPECT_EQ(colorUint("FFE96A;"), 0u);
    EXPECT_EQ(colorUint(""), 0u);
}

using MarkupTags = BookTest;

TEST_F(MarkupTags, NameItemsAndRarities) {
    texts("<s l='ore' t='Iron ore'/><s l='epic' t='Epic'/>");
    read<RarityBook>("<rarity link='epic' name='epic' textColor='DDA4F4'/>");
    read<MaterialBook>("<material id='12' name='ore' rarity='epic'/>");
    const std::string ore = "<font color='#DDA4F4'>Iron ore</font>", epic = "<font color='#DDA4F4'>Epic</font>";
    struct {
        const char* text;
        std::string result;
    } cases[] = {
        {"Bring !material!12!material! and !material! 12 !material!, quick!",
         "Bring " + ore + " and " + ore + ", quick!"},
        {"{*epic*} or *EPIC*", html("<y>") + epic + "</font> or " + epic},
        {"!material!13!material! !material!12!material!", "!material!13!material! !material!12!material!"},
        {"!material!12, !none!1!none!", "!material!12, !none!1!none!"},
        {"5 * 5, **, *great* and *epic*", "5 * 5, **, *great* and *epic*"},
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(parseString(text), result) << text;
}

TEST_F(MarkupTags, OutsideTextShowsAsItWasWritten) {
    // Both books hold real entries, so "*epic*" and the material tag below would be replaced if
    // they were not protected.
    read<RarityBook>("<rarity link='epic' name='epic'/>");
    read<MaterialBook>("<material id='12' name='ore' rarity='epic'/>");
    for (const std::string text : {"*epic*", "a^b", "{x}", "a!break!b", "!material!12!material!", "#value1##value2#",
                                   "<font size='90'>big", "&lt;&#42;", "灯笼 100%"}) {
        // Each text goes the whole way: protected, filled into a sentence, parsed, and turned back
        // into plain text, where it must read as at the start.
        const std::string sentence =
            parseStringValues("#value1# ^and^ #value2#", {verbatim(text), parseName(text, text)});
        EXPECT_EQ(plainText(parseString(sentence)), text + " and [" + text + "] " + text);
    }
}

TEST_F(MarkupTags, NamesThatHoldTheirOwnTagEnd) {
    // Each name leads back to itself: the rarity holds its own tag twice, and the two materials
    // name each other. Without a limit the text would grow for ever.
    read<RarityBook>("<rarity link='epic' name='*epic* *epic*'/>");
    read<MaterialBook>(
        "<material id='1' name='!material!2!material!'/>"
        "<material id='2' name='!material!1!material! *epic* !material!2!material!'/>");
    for (const char* text : {"*epic*", "!material!1!material!"})
        EXPECT_LT(parseString(text).size(), 2000u) << text;
}
