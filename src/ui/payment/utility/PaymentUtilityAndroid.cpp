#include "com/harrowfen/AndroidIAB.h"
#include "model/language/LanguageLink.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "ui/payment/Deliveries.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/payment/utility/PaymentUtilities.h"

namespace {

enum BillingResult {
    BILLING_RESPONSE_RESULT_USER_CANCELED = 1,
    BILLING_RESPONSE_RESULT_ITEM_UNAVAILABLE = 4,
    BILLING_RESPONSE_RESULT_DEVELOPER_ERROR = 5,
    BILLING_RESPONSE_RESULT_ERROR = 6,
    BILLING_RESPONSE_RESULT_ALREADY_OWN = 7,
    BILLING_RESPONSE_RESULT_USER_CANCELED_WITH_OUT_PURCHASING = -1002,
    BILLING_RESPONSE_RESULT_USER_CANCELED_WITH_NO_CREDIT_CARD_SET = -1005
};

constexpr double RETRY_SECONDS = 5;

// Returns no key for a failure that the player is not told of.
std::optional<TextKey> billingError(int result) {
    switch (result) {
        case BILLING_RESPONSE_RESULT_ERROR:
        case BILLING_RESPONSE_RESULT_USER_CANCELED:
        case BILLING_RESPONSE_RESULT_USER_CANCELED_WITH_OUT_PURCHASING:
        case BILLING_RESPONSE_RESULT_USER_CANCELED_WITH_NO_CREDIT_CARD_SET:
            return {};
        case BILLING_RESPONSE_RESULT_ITEM_UNAVAILABLE:
            return lang::ERROR_PAYMENT_ITEM_NOT_FOUND;
        case BILLING_RESPONSE_RESULT_DEVELOPER_ERROR:
            return lang::ERROR_PAYMENT_PERMISSION;
        case BILLING_RESPONSE_RESULT_ALREADY_OWN:
            return lang::ERROR_PAYMENT_TRANSACTION_RETRY;
        default:
            return lang::ERROR_PAYMENT_TRANSACTION;
    }
}

}  // namespace

void PaymentUtilityAndroid::listen(Object* root) {
    AndroidIAB& channel = AndroidIAB::androidIAB();
    channel.on(AndroidBillingEvent::PURCHASE_SUCCEEDED, root, [](const AndroidBillingEvent& event) {
        if (const Ref<PaymentUtility> purchase = findOpen(event.itemId))
            purchase->paid();
        else
            lookForPayment(event.itemId);
    });
    channel.on(AndroidBillingErrorEvent::PURCHASE_FAILED, root, [](const AndroidBillingEvent& event) {
        if (const Ref<PaymentUtility> purchase = findOpen(event.itemId))
            purchase->failed(event.errorID);
    });
}

void PaymentUtilityAndroid::init() {
    loading.stop();
    AndroidIAB::androidIAB().purchaseItem(makeChannelOrder(paymentData));
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH) {
        saveState().setCardBuyer(charID);
        reportChargeRequest(product, "Android");
    }
}

void PaymentUtilityAndroid::failed(int errorID) {
    PaymentUtility::failed();
    if (product.type == PaymentRef::PAYMENT_TYPE_ITEM)
        return;
    if (errorID == BILLING_RESPONSE_RESULT_ALREADY_OWN && buyerIsHere() && !std::exchange(_retried, true))
        return retry();
    if (const std::optional<TextKey> error = billingError(errorID))
        tellBuyer(*error);
}

void PaymentUtilityAndroid::retry() {
    loading.start();
    DelayFunction::delay(RETRY_SECONDS, &mine<Deliveries>(), [self = Ref(this)] {
        reportPaymentStart(self->product);
        self->start();
    });
}
