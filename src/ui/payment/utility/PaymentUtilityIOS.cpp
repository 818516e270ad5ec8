#include "ui/payment/utility/PaymentUtilityIOS.h"

#include "model/fernwick/FernwickAnalytics.h"
#include "model/payment/MonthCards.h"
#include "model/payment/Store.h"
#include "model/platform/GameAnalytics.h"
#include "ui/dialog/Dialogs.h"

// A deferred purchase needs no listener: the order keeps waiting, and after a restart the purchase is a pending one.
void PaymentUtilityIOS::init() {
    AppStore& kit = *store().appStore;
    if (!kit.available())
        return unpaid("error_payment_unavailable"_text);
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
    // The card may have been bought on another device.
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        confirmMonthCardOrder(charID, product.paymentID);
    validate(purchase);
}

// From here on only the verdict ends the order: it may grant the purchase whatever the store says meanwhile.
void PaymentUtilityIOS::validate(const IOSPurchase& purchase) {
    cancelCallbacks(this);
    AppStore& kit = *store().appStore;
    kit.on(AppStoreEvent::PURCHASE_DEFERRED, this, [] { showError("error_payment_permission"_text()); });
    loading.start();
    validateReceipt(purchase, charID, this, [=, this](ReceiptVerdict verdict) { onVerdict(purchase, verdict); });
}

void PaymentUtilityIOS::onVerdict(const IOSPurchase& purchase, ReceiptVerdict verdict) {
    if (verdict == ReceiptVerdict::UNREACHABLE)
        FernwickAnalytics::trackPaymentReceiptFail({product.name()});
    if (verdict == ReceiptVerdict::UNREACHABLE || verdict == ReceiptVerdict::REFUSED) {
        store().appStore->postpone(charID, purchase);
        return undecided("error_payment_validate"_text);
    }
    // The server may have accepted the receipt and its answer got lost. A month card is then still to be activated.
    if (verdict == ReceiptVerdict::REDEEMED && product.type != PaymentRef::PAYMENT_TYPE_MONTH) {
        undecided("error_payment_redeemed"_text);
        return store().appStore->finishTransaction(purchase.transactionID);
    }
    paid();
    store().appStore->finishTransaction(purchase.transactionID);
    reportSuccess(purchase.transactionID);
    if (!_chargeID.empty())
        gameAnalytics().chargeSuccess(_chargeID);
}
