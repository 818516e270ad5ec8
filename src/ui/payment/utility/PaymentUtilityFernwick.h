// An order on the publisher's portal, whose own screens take the money and tell of failures.
#pragma once

#include "ui/payment/utility/PaymentUtility.h"

class PaymentUtilityFernwick : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
};
