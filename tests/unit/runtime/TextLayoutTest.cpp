/*
 * Checks how styled text is broken into lines, ordered, measured and found again by position, and
 * how fonts behave at their limits. laidOut() makes a layout from plain text at size 16, and
 * lines() writes its lines in brackets so that a case can be compared at a glance. Indexes count
 * UTF-16 units of the layout's own text, so the tests cut that text and convert the pieces back to
 * UTF-8. The font tests ask fonts directly, without a layout.
 */
#include "runtime/text/TextLayout.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <map>

#include "runtime/platform/Log.h"
#include "runtime/text/Utf.h"

namespace {

// A width of 0 means no wrapping, which the cases below also use to measure a piece of text.
TextLayout laidOut(const std::string& text, double width) {
    StyledText styled;
    styled.append(text);
    return TextLayout(styled, 16, width);
}

// The lines of a text, in brackets.
std::string lines(const TextLayout& layout) {
    // A line runs from begin up to, not including, end; the space or break that ends it is not
    // lost but belongs to it.
    std::string result;
    for (const TextLayout::Line& line : layout.lines())
        result += '[' + toUtf8(std::u16string_view(layout.text().text).substr(line.begin, line.end - line.begin)) + ']';
    return result;
}

TEST(TextLayout, BreaksWhereTheScriptAllowsIt) {
    const double SIXTEEN = 16;  // the width of a Chinese character
    // In the first case the width is exactly that of "aaa bbb", so the space after it may stand
    // out without forcing a break; one pixel less and "bbb" moves down. A word too long for a line
    // is cut, and what is left of it shares its line with the next word. A break at the end opens
    // one more, empty line, and an empty text still has one.
    const struct {
        const char* text;
        double width;
        const char* lines;
    } cases[] = {
        {"aaa bbb ccc", laidOut("aaa bbb", 0).width(), "[aaa bbb ][ccc]"},
        {"aaa bbb ccc", laidOut("aaa bbb", 0).width() - 1, "[aaa ][bbb ][ccc]"},
        {"aaa bbb", 0, "[aaa bbb]"},
        {"aaaaaa b", laidOut("aaaa", 0).width(), "[aaaa][aa b]"},
        {"卖出后无法取回", 3 * SIXTEEN, "[卖出后][无法取][回]"},
        {"卖出后。无法", 3 * SIXTEEN, "[卖出][后。无][法]"},  // no line begins with a full stop
        {"a\n\nb\n", 100, "[a\n][\n][b\n][]"},
        {"e\u0301e\u0301🗡🗡", 1, "[e\u0301][e\u0301][🗡][🗡]"},  // what is one character stays together
        {"", 100, "[]"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(lines(laidOut(c.text, c.width)), c.lines);
}

TEST(TextLayout, WrapsWhateverPlayersWrite) {
    for (const char* text : {"🇩🇪🇫🇷 🇮", "a\uFFFF \uFFFF", "👩‍👩‍👧 👍🏽", "x̂ สวัสดี नमस्ते", "\u0301\u200D"})
        for (double width : {1., 30., 200.}) {
            // The lines put together must give the text again, with nothing lost, doubled or split
            // within a character, even at width 1, where hardly anything fits.
            std::string all;
            const TextLayout layout = laidOut(text, width);
            for (const TextLayout::Line& line : layout.lines())
                all += toUtf8(std::u16string_view(layout.text().text).substr(line.begin, line.end - line.begin));
            EXPECT_EQ(all, text);
        }
}

TEST(TextLayout, ReadsEachScriptInItsDirection) {
    // The expected texts are read from left to right as they stand on the screen. In the first,
    // both Hebrew words and the number form one stretch from right to left, so the later word
    // stands further left while 12 keeps its digits in order. In the second, the name in its own
    // font tag stays left of the message.
    const std::pair<const char*, const char*> cases[] = {
        {"Ana: שלום 12 עולם ok", "Ana: םלוע 12 םולש ok"},
        {"<font color='#ffffff'>אבי</font>: שלום", "יבא: םולש"},
    };
    for (const auto& [html, expected] : cases) {
        const TextLayout layout(parseHtml(html), 16, 0);
        // The map sorts the glyphs by their x, whatever order the layout lists them in, and the
        // index leads back to the character.
        std::map<double, char16_t> seen;
        for (const TextLayout::Glyph& glyph : layout.glyphs(layout.lines().front()))
            seen[glyph.x] = layout.text().text[glyph.index];
        std::u16string text;
        for (const auto& [x, character] : seen)
            text += character;
        EXPECT_EQ(toUtf8(text), expected);
    }
}

TEST(TextLayout, FindsTheCharacterAtItsPlace) {
    const TextLayout layout = laidOut("Level 27 级,\n确定 fi ﬁ\u0301 end", 60);
    for (const TextLayout::Line& line : layout.lines())
        for (const TextLayout::Glyph& glyph : layout.glyphs(line)) {
            // Index to x and back must end at the same glyph, also in wrapped lines and for a
            // letter with a mark on it.
            EXPECT_EQ(layout.indexAt(line, layout.xOf(line, glyph.index)), glyph.index);
            EXPECT_EQ(&layout.lines()[layout.lineOf(glyph.index)], &line);
        }
    // Far to the right of the last line stands for the end of the text.
    EXPECT_EQ(layout.indexAt(layout.lines().back(), 1e6), layout.text().text.size());
}

TEST(TextLayout, LargerPartsMakeRoomForThemselves) {
    const TextLayout layout(parseHtml("a<br>b <font size='32'>B</font><br>c"), 16, 0);
    // One part of size 32 makes its whole line twice as high: 1 + 2 + 1 = 4 lines of the normal
    // height in all.
    EXPECT_EQ(layout.lines()[1].height, 2 * layout.lines()[0].height);
    EXPECT_EQ(layout.height(), 4 * layout.lines()[0].height);
}

TEST(Font, TheSystemHasWhatTheGamesFontsLack) {
    // The font that Font::of chooses for a character must really have it.
    for (char32_t character : std::u32string(U"😀🔥🇩שشสन한Ж"))
        EXPECT_TRUE(Font::numbered(Font::of(character)).has(character)) << unsigned(character);
}

TEST(Font, SetsDigitsEvenlyAtAnySize) {
    Font& font = Font::numbered(0);
    for (int pixels = 14; pixels <= 60; ++pixels) {
        const std::vector<Font::Glyph> glyphs = font.shape(u"23689", 0, 5, pixels);
        const auto [least, most] = std::ranges::minmax(glyphs, {}, &Font::Glyph::advance);
        // Whole division: the advances may differ by 1 up to 39 pixels and by 2 from 40 on.
        EXPECT_LE(most.advance - least.advance, 1 + pixels / 40) << "at " << pixels << " pixels";
    }
}

TEST(Font, SaysOnceWhatIsBrokenAndStaysEmpty) {
    std::string log;
    setLogSink([&](const std::string& line) { log += line + '\n'; });
    const std::string path = testing::TempDir() + "broken.woff";
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before a font reads it.
    std::ofstream(path) << "wOFF is how it begins, and no more";
    Font broken({{path}, 1, 0, 0}), missing({{"/no/such.ttf"}, 1, 0, 0});
    // Each font is asked three times, yet the log below holds a single line for each.
    for (Font* font : {&broken, &missing}) {
        EXPECT_FALSE(font->has('a'));
        EXPECT_TRUE(font->shape(u"abc", 0, 3, 16).empty());
        EXPECT_TRUE(font->draw(1, 16).opacity.empty());
    }
    // The sink writes to a local string, so it has to be taken away before the test ends.
    setLogSink(nullptr);
    std::remove(path.c_str());
    EXPECT_EQ(log, "WARNING: The font " + path +
                       " is broken. Its texts stay empty.\n"
                       "WARNING: There is no font /no/such.ttf. Its texts stay empty.\n");
}

}  // namespace
