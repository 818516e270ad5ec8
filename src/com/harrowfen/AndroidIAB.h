// The wrapper of the native extension that reaches the Android edition's app stores, its channels: their accounts,
// their payment and their exit dialog. What the extension reports comes as AndroidBillingEvents.
#pragma once

#include "com/NativeContext.h"
#include "com/harrowfen/AndroidBillingEvent.h"

class AndroidIAB : public EventDispatcher {
public:
    static constexpr const char* EXTENSION_ID = "com.harrowfen.myane";
    static constexpr const char* CLASS_NAME = "NativeFunctions";
    static constexpr int LOGIN_TYPE = 2;

    struct Order {
        std::string productID;
        // As the catalogue states it; its first yuan sign is left out of the order.
        std::string price;
        std::string productName;
        int charID, serverID;
        std::string channelName;
        std::string requestOrderInfoURL, queryTradeStateURL;

        std::string toJson() const;
    };

    explicit AndroidIAB(NativeContextFactory factory = {}) : _factory(std::move(factory)) {}
    // The one that the game uses.
    static AndroidIAB& androidIAB() { return *instance(); }
    // Makes that one anew.
    static void reset(NativeContextFactory factory) { instance() = make<AndroidIAB>(std::move(factory)); }

    void startBillingService(const std::string& requestOrderInfoURL, const std::string& queryTradeStateURL);
    // Answered by PURCHASE_SUCCEEDED or PURCHASE_FAILED; by the latter, at once, when the extension cannot be called.
    void purchaseItem(const Order& order);
    // Answered by GET_CHANNEL_NAME. Without an extension the name is empty; after a failed call it is unreadable.
    void getChannelName();
    // Shows the channel's own login. It ends with one of the three login events.
    void loginByType(int loginType);
    // Shows the channel's own quit dialog, which ends the game.
    void exitGame();

    // The channels have neither prices nor an inventory, so no event follows these.
    void loadItemDetails(const std::vector<std::string>& /*itemIds*/) {}
    void loadPlayerInventory() {}

private:
    static Ref<AndroidIAB>& instance();
    void created() override { connect(); }
    void connect();
    // `arguments` begins with the operation's name. Returns whether the extension took the call.
    bool call(const Json& arguments);
    void onStatus(const StatusEvent& status);

    const NativeContextFactory _factory;
    Ref<NativeContext> _context;
};
