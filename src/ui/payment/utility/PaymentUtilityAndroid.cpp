#include "ui/payment/utility/PaymentUtilityAndroid.h"

#include "com/harrowfen/AndroidIAB.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/PaymentForms.h"
#include "model/utility/DelayFunction.h"
#include "ui/dialog/Dialogs.h"
#include "ui/payment/PaymentOpeners.h"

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

void PaymentUtilityAndroid::init() {
    AndroidIAB& channel = AndroidIAB::androidIAB();
    // Before Deliveries, which hears of the payments that no order waits for.
    constexpr int PRIORITY = 1;
    channel.on(
        AndroidBillingEvent::PURCHASE_SUCCEEDED, this,
        [this](const AndroidBillingEvent& event) {
            if (!isFor(event))
                return;
            event.preventDefault();
            paid();
        },
        PRIORITY);
    channel.on(AndroidBillingErrorEvent::PURCHASE_FAILED, this, [this](const AndroidBillingEvent& event) {
        if (isFor(event))
            onFailed(event.errorID);
    });
    loading.stop();
    channel.purchaseItem(makeChannelOrder(paymentData));
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        reportChargeRequest(product, "Android");
}

// Not every channel names the product.
bool PaymentUtilityAndroid::isFor(const AndroidBillingEvent& event) const {
    const Ref<PaymentRef> named = PaymentBook::lookupID(event.itemId);
    return !named || named->paymentID == product.paymentID;
}

void PaymentUtilityAndroid::onFailed(int errorID) {
    reportFailure();
    if (product.type == PaymentRef::PAYMENT_TYPE_ITEM || !buyerIsHere())
        return unpaid();
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        return unpaid(lang::ERROR_PAYMENT_TRANSACTION);
    if (errorID == BILLING_RESPONSE_RESULT_ALREADY_OWN && !std::exchange(_retried, true))
        return retry();
    unpaid(billingError(errorID));
}

// Until the order is sent again, no report is meant for it.
void PaymentUtilityAndroid::retry() {
    cancelCallbacks(this);
    loading.start();
    DelayFunction::delay(RETRY_SECONDS, this, [this] {
        if (!buyerIsHere())
            return unpaid();
        reportPaymentStart(product);
        init();
    });
}
