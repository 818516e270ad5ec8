/*
 * Checks how lists, points and flags are read from text, above all from text that is incomplete or
 * malformed. Most readers put a fallback in place of a bad part, so the other parts keep their
 * positions.
 */
#include "model/utility/Parse.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Util;

TEST(Parse, Integers) {
    EXPECT_EQ(getIntVectorFromString(""), std::vector<int>());
    EXPECT_EQ(getIntVectorFromString(" 5, x ,7.9"), (std::vector<int>{5, 0, 7}));
    // Empty parts count as 0, even after the last comma, but an empty text gives an empty list.
    EXPECT_EQ(getIntVectorFromString("1,,2,"), (std::vector<int>{1, 0, 2, 0}));
    // 4294967299 is 2^32 + 3 and wraps to 3.
    EXPECT_EQ(getIntVectorFromString("-7.9,+3,1e3,inf,4294967299,+-4"), (std::vector<int>{-7, 3, 1000, 0, 3, 0}));
}

TEST(Parse, Texts) {
    // Unlike the numbers above, texts keep their spaces.
    EXPECT_EQ(getStringVectorFromString("a, b"), (std::vector<std::string>{"a", " b"}));
    EXPECT_EQ(getStringVectorFromString(""), std::vector<std::string>());
    // Lines are trimmed, empty ones dropped, and each kept line ends in a line break.
    EXPECT_EQ(parseMultiLine(" a \n\n\tb"), "a\nb\n");
}

TEST(Parse, PointsAndRectangles) {
    // A rectangle needs four numbers; a fifth is ignored.
    EXPECT_EQ(getRectangleFromString("1,2,3"), std::nullopt);
    EXPECT_EQ(getRectangleFromString("1,2,3,4,5"), Rectangle(1, 2, 3, 4));
    EXPECT_EQ(pointFromString("7"), Point(7, 0));
    EXPECT_EQ(pointFromString("7.5,2.5,9"), Point(7, 2));
    EXPECT_EQ(numberPointFromString("1.5,x").x, 1.5);
    EXPECT_TRUE(std::isnan(numberPointFromString("1.5,x").y));
    // A point needs both numbers here, otherwise its place stays empty.
    EXPECT_EQ(stringToPoints("1:2,,3"), (std::vector<std::optional<Point>>{Point(1, 2), {}, {}}));
    EXPECT_EQ(stringToPoints("4:5:6"), (std::vector<std::optional<Point>>{Point(4, 5)}));
}

TEST(Parse, Flags) {
    // Text other than true or false, in any case, gives the default, which is true unless stated.
    for (const char* text : {"", "no", "TRUE", "1"})
        EXPECT_TRUE(parseBoolean(text)) << text;
    for (const char* text : {"", "no", "FALSE", "0"})
        EXPECT_FALSE(parseBoolean(text, false)) << text;
    EXPECT_FALSE(parseBoolean("FALSE"));
    EXPECT_TRUE(parseBoolean("True", false));
}
