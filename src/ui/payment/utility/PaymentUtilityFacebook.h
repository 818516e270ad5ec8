// An order on the social network's canvas, made through the script of the hosting page.
#pragma once

#include "ui/payment/utility/PaymentUtility.h"

class PaymentUtilityFacebook : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
    void onCallback(const std::string& json);
};
