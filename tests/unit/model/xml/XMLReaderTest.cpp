/*
 * Checks how values, elements and paths are read from small XML texts, above all what comes out
 * when something is absent or is no number. An absent element can be read further and goes on
 * giving defaults, so callers need not test each step.
 */
#include <gtest/gtest.h>

#include "model/xml/XMLDocument.h"

TEST(XMLReader, FlagsHaveFourForms) {
    struct Case {
        const char* written;
        bool on, off, onByWord, offByWord;
    };
    // The results are those of flag with the default true and then false, followed by the same two
    // for flagWord. For example, 0 is false to flag whatever the default, while flagWord knows
    // just the words and gives the default back.
    for (const Case& c : {Case{"", true, false, true, false}, Case{"false", false, false, false, false},
                          Case{"0", false, false, true, false}, Case{"TRUE", true, true, true, true},
                          Case{"1", true, true, true, false}, Case{"no", true, false, true, false}}) {
        XMLValue value(c.written);
        EXPECT_EQ(value.flag(true), c.on) << c.written;
        EXPECT_EQ(value.flag(false), c.off) << c.written;
        EXPECT_EQ(value.flagWord(true), c.onByWord) << c.written;
        EXPECT_EQ(value.flagWord(false), c.offByWord) << c.written;
    }
}

TEST(XMLReader, WhatIsAbsentReadsAsTheDefault) {
    XMLDocument document("<a empty='' word='x'> <b> 7 </b></a>");
    XMLReader a = document.root(), none = a.child("c");
    // An empty attribute counts as absent and gives the default 3, whereas a text that is no
    // number gives 0.
    EXPECT_EQ(a["empty"].integer(3), 3);
    EXPECT_EQ(a["word"].integer(3), 0);
    EXPECT_EQ(a["word"].real(3), 0);
    EXPECT_EQ(XMLValue("1.5,x").realPoint(), Point(1.5, 0));
    EXPECT_EQ(a.child("b").content().integer(), 7);
    EXPECT_FALSE(none);
    EXPECT_EQ(none["x"].real(0.5), 0.5);
    EXPECT_EQ(none.child("d").content().text(), "");
    for (const XMLReader& child : none.children("d"))
        ADD_FAILURE() << child.name();
}

TEST(XMLReader, FindsChildrenWithinTheirGroups) {
    // Node 1 stands outside the groups. Groups without a node come before, between and after those
    // that hold 2, 3 and 4, and must not end the walk.
    XMLDocument document(
        "<data><node id='1'/><nodes/><nodes><path/><node id='2'/><node id='3'/></nodes><nodes/>"
        "<nodes><node id='4'/></nodes><nodes><path/></nodes></data>");
    std::string direct, grouped;
    for (const XMLReader& node : document.root().children("node"))
        direct += node["id"].written;
    for (const XMLReader& node : document.root().children("nodes/node"))
        grouped += node["id"].written;
    EXPECT_EQ(direct, "1");
    EXPECT_EQ(grouped, "234");
}
