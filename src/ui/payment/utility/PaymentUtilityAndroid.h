// An order through Android's channel extension. The server learns of the payment from the channel's order service.
#pragma once

#include "ui/payment/utility/PaymentUtility.h"

class AndroidBillingEvent;

class PaymentUtilityAndroid : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
    bool isFor(const AndroidBillingEvent& event) const;
    void onFailed(int errorID);
    void retry();

    bool _retried = false;
};
