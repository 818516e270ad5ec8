/*
 * Checks how chat text is masked and judged against a list of bad words and a list of allowed
 * ones. The book is filled for the cases and emptied again, after which nothing is masked.
 */
#include "model/filter/Filter.h"

#include <gtest/gtest.h>

#include "model/filter/FilterBook.h"
#include "model/xml/XMLDocument.h"

TEST(Filter, MasksBadWordsButNotWithinAllowedOnes) {
    // The empty word row must not match anything. Masks are counted in characters, not bytes, so
    // the two Chinese characters become two stars.
    const XMLDocument document(
        "<data><word>ass</word><word>Asshat</word><word/><word>坏话</word>"
        "<allow>bass</allow><allow>class</allow></data>");
    FilterBook::init(document.root());
    struct {
        const char *text, *filtered;
        bool allowed;
    } cases[] = {
        {"", "", true},
        {"My ASS", "My ***", false},
        {"the bass player", "the bass player", true},
        {"a classic", "a classic", true},
        {"bass ass", "bass ***", true},
        {"ass-bass", "***-bass", false},
        {"1ass1", "1***1", false},
        {"assass", "******", false},
        {"asshat", "***hat", false},
        {"别说坏话!", "别说**!", false},
        {"坏话bass", "**bass", false},
        {"é坏ass", "é坏***", false},
    };
    for (const auto& [text, filtered, allowed] : cases) {
        EXPECT_EQ(Filter::filter(text), filtered);
        EXPECT_EQ(Filter::allow(text), allowed) << text;
    }
    FilterBook::init(XMLReader());
    EXPECT_EQ(Filter::filter("ass"), "ass");
}
