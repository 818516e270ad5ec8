#include "ui/payment/utility/PaymentUtilityIOS.h"

#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/payment/Orders.h"
#include "model/payment/Store.h"
#include "model/platform/GameAnalytics.h"
#include "ui/dialog/Dialogs.h"

// A deferred purchase needs no listener: the order keeps waiting, and after a restart the purchase is a pending one.
void PaymentUtilityIOS::init() {
    AppStore& kit = *store().appStore;
    if (!kit.available())
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    kit.on(AppStoreEvent::PURCHASE_SUCCEEDED, this, [this](const AppStoreEvent& event) {
        if (event.purchase.productID != product.paymentID || !buyerIsHere())
            return;
        event.preventDefault();
        validate(event.purchase);
    });
    for (const auto& failure : {AppStoreEvent::PURCHASE_CANCELLED, AppStoreEvent::PURCHASE_FAILED})
        kit.on(failure, this, [this](const AppStoreEvent& event) {
            if (event.purchase.productID != product.paymentID)
                return;
            reportFailure();
            unpaid();
        });
    kit.purchaseProduct(product.paymentID);
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS || product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        _chargeID = reportChargeRequest(product, "IOS");
}

void PaymentUtilityIOS::replay(const IOSPurchase& purchase) {
    replayed = true;
    becomeCurrent();
    validate(purchase);
}

// From here on only the verdict ends the order: it may grant the purchase whatever the store says meanwhile.
void PaymentUtilityIOS::validate(const IOSPurchase& purchase) {
    cancelCallbacks(this);
    AppStore& kit = *store().appStore;
    kit.on(AppStoreEvent::PURCHASE_DEFERRED, this, [] { showError(lang::ERROR_PAYMENT_PERMISSION()); });
    // The download has a limit of its own.
    loading.start({.timeout = false});
    validateReceipt(purchase, charID, this, [=, this](ReceiptVerdict verdict) { onVerdict(purchase, verdict); });
}

void PaymentUtilityIOS::onVerdict(const IOSPurchase& purchase, ReceiptVerdict verdict) {
    if (verdict == ReceiptVerdict::UNREACHABLE)
        FernwickAnalytics::trackPaymentReceiptFail({product.name()});
    if (verdict == ReceiptVerdict::UNREACHABLE || verdict == ReceiptVerdict::REFUSED) {
        store().appStore->postpone(charID, purchase);
        return undecided(lang::ERROR_PAYMENT_VALIDATE);
    }
    // The server may have accepted the receipt and its answer got lost, so what is owed is still to be delivered. A
    // month card may also have been ordered on another device.
    const bool owed = findOrder(charID, product.paymentID) || product.type == PaymentRef::PAYMENT_TYPE_MONTH;
    if (verdict == ReceiptVerdict::REDEEMED && !owed) {
        undecided(lang::ERROR_PAYMENT_REDEEMED);
        return store().appStore->finishTransaction(purchase.transactionID);
    }
    if (buyerIsHere() && !findOrder(charID, product.paymentID))
        addOrder(product.paymentID);
    paid();
    store().appStore->finishTransaction(purchase.transactionID);
    reportSuccess(purchase.transactionID);
    if (!_chargeID.empty())
        gameAnalytics().chargeSuccess(_chargeID);
}
