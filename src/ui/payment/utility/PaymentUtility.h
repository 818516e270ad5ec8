// One order for money, from the press to the store's last word. A subclass for each platform talks to its store;
// what was paid for is then handed to Deliveries. There is one order at a time, and it alone hears the store's reports.
#pragma once

#include <optional>

#include "model/language/TextKey.h"
#include "model/payment/PaymentData.h"
#include "runtime/base/Object.h"
#include "ui/dialog/Loading.h"

class Character;

class PaymentUtility : public Object {
public:
    explicit PaymentUtility(const PaymentData& paymentData);
    ~PaymentUtility() override;

    // The order under way, or null. It outlasts the login, since the player may pay while the game reconnects.
    static PaymentUtility* current() { return _current.get(); }
    // Drops that order, for a restart.
    static void reset() { _current = nullptr; }

    // Becomes the current order and opens the store.
    void start();
    // Whether a press for `product` only repeats the one that has just made this order.
    bool isRepeatedBy(const PaymentRef& product) const;

    const PaymentData paymentData;
    const PaymentRef& product;

protected:
    virtual void init() = 0;

    // Ends the order before, and makes this the current one.
    void becomeCurrent();
    // Whether the character that ordered is logged in, be it anew. Otherwise the next login brings the goods.
    bool buyerIsHere() const;

    // Each ends the order. `credits` replaces those of the catalogue.
    void paid(std::optional<int> credits = {});
    // Only for a store that has taken no money.
    void unpaid(const std::optional<TextKey>& error = {});
    // For a payment that the server has had before, or is to be asked about again.
    void undecided(const TextKey& error);

    void reportSuccess(const std::string& transactionID = {}, std::optional<int> credits = {}) const;
    void reportFailure() const;

    // Covers the game during a wait; ends with the order.
    Loading loading;
    const int charID;
    // Whether the purchase was made earlier, and is only completed now.
    bool replayed = false;

private:
    void end();

    static Ref<PaymentUtility> _current;

    // As of the login in which the order was made.
    const Weak<Character> _buyer;
    const std::int64_t _ordered;
};
