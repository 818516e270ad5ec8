// The in-app purchase kit of iOS. A transaction stays open until the game finishes it, and an open one is reported
// again at the next start. This base stands for a device without the kit.
#pragma once

#include <map>
#include <optional>

#include "runtime/base/EventDispatcher.h"

struct IOSPurchase {
    std::string productID, transactionID, receipt;
};

class AppStoreEvent : public Event {
public:
    static constexpr EventType<AppStoreEvent> PURCHASE_SUCCEEDED{"purchaseSucceeded"};
    static constexpr EventType<AppStoreEvent> PURCHASE_CANCELLED{"purchaseCancelled"};
    // The purchase waits for a parent's approval.
    static constexpr EventType<AppStoreEvent> PURCHASE_DEFERRED{"purchaseDeferred"};
    static constexpr EventType<AppStoreEvent> PURCHASE_FAILED{"purchaseFailed"};

    AppStoreEvent(EventType<AppStoreEvent> type, IOSPurchase purchase) : Event(type), purchase(std::move(purchase)) {}

    // All but a success name only the product.
    const IOSPurchase purchase;
};

// Sends AppStoreEvents, and Event::CHANGE when a purchase has joined the pending ones.
class AppStore : public EventDispatcher {
public:
    // The price texts of the products that the store knows, by their ids; std::nullopt if the store failed to answer.
    using Prices = std::optional<std::map<std::string, std::string>>;

    // Makes the kit report the transactions that are still open.
    virtual void start() {}
    virtual bool available() const { return false; }
    // `done` ends with its owner.
    virtual void loadProductDetails(const std::vector<std::string>& /*productIDs*/, Object* /*owner*/,
                                    std::function<void(const Prices&)> /*done*/) {}
    virtual void purchaseProduct(const std::string& /*productID*/) {}
    virtual void finishTransaction(const std::string& /*transactionID*/) {}

    // Purchases that belong to no open payment sheet are pending until the window of their payment type takes them.
    bool hasIOSPurchase(int type) const;
    std::optional<IOSPurchase> shiftIOSPurchase(int type);

protected:
    // For the kit. A listener that takes the purchase calls preventDefault() on the event.
    void reportSuccess(const IOSPurchase& purchase);

private:
    std::vector<IOSPurchase> _pending;
    // By their transaction ids. The kit may repeat itself.
    std::vector<std::string> _reported;
};
