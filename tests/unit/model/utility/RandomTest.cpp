/*
 * Draws many random values and checks that the results are spread evenly. Where a test sets a
 * seed, its counts repeat from run to run.
 */
#include "model/utility/Random.h"

#include <gtest/gtest.h>

#include <map>

using namespace Util;

TEST(Random, IsEvenAndKeepsItsBounds) {
    seedRandom(1);
    std::map<int, int> counts;
    for (int i = 0; i < 30000; ++i)
        ++counts[randomInt(-1, 1)];
    ASSERT_EQ(counts.size(), 3u);
    // 30,000 draws over three numbers give about 10,000 each.
    for (const auto& [number, count] : counts)
        EXPECT_NEAR(count, 10000, 500) << number;
    EXPECT_EQ(randomInt(3, 3), 3);
    // An upper bound below the lower one gives 0 here and does not fail.
    EXPECT_EQ(randomInt(0, -1), 0);
}

TEST(Random, OrdersEvenly) {
    seedRandom(1);
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 6000; ++i)
        ++orders[randomize(std::vector{1, 2, 3})];
    ASSERT_EQ(orders.size(), 6u);
    for (const auto& [order, count] : orders)
        EXPECT_NEAR(count, 1000, 150);
}

// No seed is set here, so the limit is wide: about 100 are expected of each character, with a
// usual deviation near 10.
TEST(Random, TextsUseEveryCharacter) {
    std::map<char, int> counts;
    for (char character : randomString(6200))
        ++counts[character];
    ASSERT_EQ(counts.size(), 62u);
    for (const auto& [character, count] : counts)
        EXPECT_NEAR(count, 100, 60) << character;
    EXPECT_EQ(randomString().size(), 30u);
}
