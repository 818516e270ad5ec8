/*
 * Feeds raw server answers to readReceiptVerdict and checks that anything but a clear zero or -2
 * in "error" is refused.
 */
#include "model/payment/PaymentForms.h"

#include <gtest/gtest.h>

TEST(Receipts, OnlyAnExplicitZeroAccepts) {
    using enum ReceiptVerdict;
    // Numbers lose their fraction, so -2.7 counts as -2. 4294967296 is 2^32, which would become 0,
    // an acceptance, if cut to 32 bits.
    const std::pair<const char*, ReceiptVerdict> CASES[] = {
        {R"({"error": 0})", ACCEPTED},
        {R"({"error": "0"})", ACCEPTED},
        {R"({"error": -2.7})", REDEEMED},
        {R"({"error": "-2"})", REDEEMED},
        {R"({"error": 3})", REFUSED},
        {R"({"error": 4294967296})", REFUSED},
        {R"({"error": null})", REFUSED},
        {R"({"error": false})", REFUSED},
        {R"({"error": ""})", REFUSED},
        {R"({"error": "fine"})", REFUSED},
        {"{}", REFUSED},
        {"0", REFUSED},
        {"<html>", REFUSED},
        {"", REFUSED},
    };
    for (const auto& [answer, verdict] : CASES)
        EXPECT_EQ(readReceiptVerdict(answer), verdict) << answer;
}
