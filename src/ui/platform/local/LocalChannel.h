// The channel extension of Android, on this machine.
#pragma once

#include "com/NativeContext.h"
#include "ui/platform/local/LocalKit.h"

class LocalChannel : public NativeContext, public LocalKit {
public:
    // Shows the channel's payment for an order and calls `done` with whether it was paid.
    using Checkout = std::function<void(const Json& order, std::function<void(bool paid)> done)>;

    Json call(const std::string& function, const Json& arguments) override;

    std::string name = "xiaomi";
    // Used while the outcome is SUCCEED. Without one, every purchase fails.
    Checkout checkout;
    // Reports what has been paid for and was not reported yet.
    std::function<void()> queryTrades = [] {};

private:
    void login();
    void purchase(const Json& order);
};

// Only on Android, while the game is tried out.
LocalChannel& localChannel();
