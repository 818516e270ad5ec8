/*
 * Checks both directions between key codes and names: lookup by name ignores case, and an unknown
 * code gives an empty name, an unknown name 0.
 */
#include "model/utility/KeyCodes.h"

#include <gtest/gtest.h>

TEST(KeyCodes, NamesThatShareACode) {
    EXPECT_EQ(KeyCodes::getKeyName(49), "1");
    EXPECT_EQ(KeyCodes::getKeyName(65), "A");
    EXPECT_EQ(KeyCodes::getKeyName(-2), "RIGHT_MOUSE");
    EXPECT_EQ(KeyCodes::getKeyName(105), "NP9");
    // 121 is the code of F10, which has no entry in either direction.
    EXPECT_EQ(KeyCodes::getKeyName(121), "");
    EXPECT_EQ(KeyCodes::getKeyName(0), "");
    EXPECT_EQ(KeyCodes::getKeyCode("z"), 90);
    EXPECT_EQ(KeyCodes::getKeyCode("N0"), 48);
    EXPECT_EQ(KeyCodes::getKeyCode("F15"), 126);
    EXPECT_EQ(KeyCodes::getKeyCode("F10"), 0);
}
