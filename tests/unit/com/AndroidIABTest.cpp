/*
 * Takes one order through the billing channel against a fake extension that keeps the last
 * arguments, and collects the outcome events as text. The extension is first absent, then accepts,
 * then throws. An absent extension and a throw must each end in one failure event, while an
 * accepted purchase ends with whatever the extension reports.
 */
#include "com/harrowfen/AndroidIAB.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

namespace {

struct Extension : NativeContext {
    Json call(const std::string&, const Json& arguments) override {
        if (rejects)
            throw std::runtime_error("rejected");
        return last = arguments;
    }

    bool rejects = false;
    Json last;
};

TEST(AndroidIABTest, APurchaseIsSentAsOneOrderAndAlwaysAnswered) {
    const auto extension = make<Extension>();
    bool packaged = false;
    // The lambda reads packaged by reference, and it changes after construction, so the channel
    // has to look for its extension again when a purchase is made.
    const auto channel = make<AndroidIAB>([&](const std::string&) { return packaged ? extension : nullptr; });
    std::string heard;
    for (const auto type : {AndroidBillingEvent::PURCHASE_SUCCEEDED, AndroidBillingErrorEvent::PURCHASE_FAILED})
        channel->on(type, channel.get(), [&](const AndroidBillingEvent& event) {
            heard += fmt::format("{}:{} ", event.type(), event.itemId);
        });
    // Only the leading currency sign is dropped: ￥30￥ is sent as 30￥.
    const AndroidIAB::Order order{"gems", "￥30￥", "Gems", 7, -1, "uc", "request", "query"};

    channel->purchaseItem(order);
    EXPECT_EQ(std::exchange(heard, {}), "iabPurchaseFailed:gems ") << "without an extension";

    packaged = true;
    channel->purchaseItem(order);
    EXPECT_EQ(extension->last[0], "purchase");
    EXPECT_EQ(parseRecord(extension->last[1]), parseRecord(R"({"sProductIndex": "gems", "sProductPrice": "30￥",
        "sProductName": "Gems", "sUserId": "7", "sServerId": "-1", "sChannelId": "uc",
        "sRequestOrderInfoURL": "request", "sQueryTradeStateURL": "query"})"));
    extension->report("iabPurchaseSucceeded", "gems");
    extension->rejects = true;
    channel->purchaseItem(order);
    EXPECT_EQ(heard, "iabPurchaseSucceeded:gems iabPurchaseFailed:gems ");
}

}  // namespace
