// An order through Android's channel extension. The server learns of the payment from the channel's order service.
#pragma once

#include "ui/payment/utility/PaymentUtility.h"

class PaymentUtilityAndroid : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
    void onFailed(int errorID);
    void retry();

    bool _retried = false;
};
