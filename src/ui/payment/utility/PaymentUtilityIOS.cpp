#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/payment/Store.h"
#include "model/platform/GameAnalytics.h"
#include "ui/payment/utility/PaymentUtilities.h"

void PaymentUtilityIOS::listen(Object* root) {
    AppStore& kit = *store().appStore;
    kit.on(AppStoreEvent::PURCHASE_SUCCEEDED, root, [](const AppStoreEvent& event) {
        if (const Ref<PaymentUtility> purchase = findOpen(event.purchase.productID)) {
            event.preventDefault();
            static_cast<PaymentUtilityIOS&>(*purchase).validate(event.purchase);
        }
    });
    // A deferred purchase stays open until the store knows more.
    for (const auto& failure : {AppStoreEvent::PURCHASE_CANCELLED, AppStoreEvent::PURCHASE_FAILED})
        kit.on(failure, root, [](const AppStoreEvent& event) {
            if (const Ref<PaymentUtility> purchase = findOpen(event.purchase.productID))
                purchase->failed();
        });
}

void PaymentUtilityIOS::init() {
    AppStore& kit = *store().appStore;
    if (!kit.available())
        return unpaid(lang::ERROR_PAYMENT_UNAVAILABLE);
    kit.purchaseProduct(product.paymentID);
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS || product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        _chargeID = reportChargeRequest(product, "IOS");
}

void PaymentUtilityIOS::validate(const IOSPurchase& purchase) {
    close();
    // The download has a limit of its own.
    if (buyerIsHere())
        loading.start({.timeout = false});
    // Another purchase, meanwhile.
    store().appStore->on(AppStoreEvent::PURCHASE_DEFERRED, this, [this] { tellBuyer(lang::ERROR_PAYMENT_PERMISSION); });
    validateReceipt(purchase, charID, serverID,
                    [=, self = Ref(this)](ReceiptVerdict verdict) { self->onVerdict(purchase, verdict); });
}

void PaymentUtilityIOS::onVerdict(const IOSPurchase& purchase, ReceiptVerdict verdict) {
    loading.stop();
    if (verdict == ReceiptVerdict::UNREACHABLE)
        FernwickAnalytics::trackPaymentReceiptFail({product.name()});
    // The transaction stays open, so the store reports it again at the next start.
    if (verdict == ReceiptVerdict::UNREACHABLE || verdict == ReceiptVerdict::REFUSED)
        return tellBuyer(lang::ERROR_PAYMENT_VALIDATE);
    // The answer that accepted the receipt of a month card may have been lost, and then the card is not active yet.
    if (verdict == ReceiptVerdict::REDEEMED && product.type != PaymentRef::PAYMENT_TYPE_MONTH) {
        tellBuyer(lang::ERROR_PAYMENT_REDEEMED);
        return store().appStore->finishTransaction(purchase.transactionID);
    }
    paid();
    store().appStore->finishTransaction(purchase.transactionID);
    reportSuccess(purchase.transactionID);
    if (!_chargeID.empty())
        gameAnalytics().chargeSuccess(_chargeID);
}
