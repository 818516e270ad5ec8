// One order for money, from the press to the store's last word. A subclass for each platform talks to its store;
// what was paid for is then handed to Deliveries. There is one order at a time, and it alone hears the store's reports.
#pragma once

#include "model/payment/PaymentData.h"
#include "runtime/base/Object.h"

class Character;
class TextKey;

class PaymentUtility : public Object {
public:
    explicit PaymentUtility(const PaymentData& paymentData);
    ~PaymentUtility() override;

    // Ends the order before, and makes this the current one.
    void becomeCurrent();
    // Becomes the current order and opens the store.
    void start();
    // Whether a press for `product` only repeats the one that has just made this order.
    bool isRepeatedBy(const PaymentRef& product) const;

    const PaymentData paymentData;
    const PaymentRef& product;

protected:
    virtual void init() = 0;

    // Whether the character that ordered is still logged in. Otherwise the next login brings the goods.
    bool buyerIsHere() const;
    // Ends the order as paid, and delivers. `credits` replaces those of the catalogue.
    void checkPurchase(std::optional<int> credits = {});
    // Ends the order as unpaid.
    void dispatchFail();
    void dispatchFail(const TextKey& error);

    void reportSuccess(const std::string& transactionID = {}, std::optional<int> credits = {}) const;
    void reportFailure() const;

    const int charID;
    // Whether the purchase was made earlier, and is only completed now.
    bool replayed = false;

private:
    void end();

    const Weak<Character> _buyer;
    // How many of the product's item the buyer had before paying.
    const int _baseline;
    const std::int64_t _ordered;
};
