// One purchase for money, from the press to the store's last word. Each payment sheet has one of its own, with its
// product and its buyer. It outlasts the login, since the player may pay while the game reconnects. A subclass for each
// platform talks to its store; what was paid for is then brought by Deliveries.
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

    // The purchase that a store's report is for: the latest open one of the named product, or of all if the name is no
    // product's. Null if there is none.
    static Ref<PaymentUtility> findOpen(const std::string& productID = {});
    // Forgets all open purchases, for a restart.
    static void reset();

    // Opens the payment sheet.
    void start();
    // Whether the sheet was opened only a moment ago.
    bool justOpened() const;

    // What a store says about the sheet. Both close the purchase, so that the next report is for another one.
    void paid();
    virtual void failed(int errorID = 0);

    const PaymentData paymentData;
    const PaymentRef& product;

protected:
    virtual void init() = 0;

    void close();
    // Closes a purchase without payment. Only the buyer is told why.
    void unpaid(const std::optional<TextKey>& error = {});
    void tellBuyer(const TextKey& text) const;
    // Whether the buyer is logged in, be it anew.
    bool buyerIsHere() const;
    void reportSuccess(const std::string& transactionID = {}, std::optional<int> credits = {}) const;

    const int charID, serverID;
    // Covers the game during a wait; ends with the purchase.
    Loading loading;

private:
    // The login in which the sheet was opened.
    const Weak<Character> _buyer;
    // On the run clock; empty for a purchase from an earlier run, which has no sheet.
    std::optional<std::int64_t> _opened;
};
