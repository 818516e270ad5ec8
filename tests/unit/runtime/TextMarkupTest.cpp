/*
 * Checks how the games' HTML is read into text with styled runs, and how foreign text is escaped
 * so that it stays text. described() writes a parsed text back in a short notation, with the
 * styled runs in brackets, so that each case is one pair of strings. Broken markup never fails: it
 * is dropped or kept as text.
 */
#include <gtest/gtest.h>

#include "runtime/text/Markup.h"
#include "runtime/text/Utf.h"

namespace {

// "Sell [red 20 gold] now": each run with what it sets for itself.
std::string described(const StyledText& text) {
    // Runs adjoin: each begins where the last one ended, so only the end is stored, in UTF-16
    // units.
    std::string result;
    std::size_t begin = 0;
    for (const StyledText::Run& run : text.runs) {
        std::string marks;
        if (run.style.color)
            marks += std::to_string(*run.style.color) + ' ';
        if (run.style.size)
            marks += std::to_string(int(*run.style.size)) + "pt ";
        if (!run.style.link.empty())
            marks += '(' + run.style.link + ") ";
        const std::string part = toUtf8(std::u16string_view(text.text).substr(begin, run.end - begin));
        result += marks.empty() ? part : '[' + marks + part + ']';
        begin = run.end;
    }
    return result;
}

TEST(Markup, ReadsWhatTheGameWritesAndKeepsTheRestAsText) {
    // Colours are hexadecimal: '#FF00' is 65280 and '#10' is 16. An inner tag inherits what it
    // does not set, so "b" keeps 20pt, and closing it brings 16 back. Sizes that are no use, such
    // as 'x', -5 or 1e999, are ignored. Closing a font tag also ends a link left open within it.
    const std::pair<const char*, const char*> CASES[] = {
        {"<font color='#FF00'>green</font>", "[65280 green]"},
        {"<font color='#10' size='20'>a<font color=\"#20\">b</font>c</font>d", "[16 20pt a][32 20pt b][16 20pt c]d"},
        {"<FONT COLOR='#'>inherits<BR/>two</FONT>", "inherits\ntwo"},
        {"<a href='event:7,&lt;x&gt;'>Maren</a>: hi", "[(7,<x>) Maren]: hi"},
        {"<b>bold</b> &amp; &#x5251;&#21073; &unknown; &#xD800;", "bold & 剑剑 &unknown; \uFFFD"},
        {"1 < 2 > 0 <3 <", "1 < 2 > 0 <3 <"},
        {"<font size='x'>never closed", "never closed"},
        {"</font>closed before</a>", "closed before"},
        {"<font size='-5'>a</font><font size='1e999'>b", "ab"},
        {"<font color='#1'>a<a href='l'>b</font>c", "[1 a][1 (l) b]c"},
        {"a\r\nb\rc\td", "a\nb\nc d"},
        {"", ""},
    };
    for (auto [html, text] : CASES)
        EXPECT_EQ(described(parseHtml(html)), text) << html;
}

TEST(Markup, ShowsWhatOthersWroteAsItIs) {
    // The name has tags, both quotes and an ampersand, as it goes both into an attribute and into
    // the text.
    const std::string name = "<b>\"O'Neil\" & 剑</b>";
    const std::string html = "<font color='#0A0B0C' size='18'><a href='event:7," + escapeHtml(name) + "'>" +
                             escapeHtml(name) + "</a>: </font>hello<br><br>&lt;br&gt;";
    EXPECT_EQ(parseHtml(html).runs.front().style.link, "7," + name);
    EXPECT_EQ(plainText(html), name + ": hello\n\n<br>");
}

TEST(Markup, KeepsFewOfTheMarksThatArePiledOnALetter) {
    std::string piled = "x";
    for (int i = 0; i < 5000; ++i)
        piled += i % 2 ? "\u0301" : "\U0001D165";
    // Uncut, the pile would take 1 + 2500 * 2 + 2500 = 7501 units. The next letter keeps its own
    // mark, so the count starts anew with it.
    EXPECT_LT(utf16Length(plainText(piled + "x\u0302")), 20);
    EXPECT_TRUE(plainText(piled + "x\u0302").ends_with("x\u0302"));
}

}  // namespace
