// An order through the App Store. Its transaction stays open until the web service has accepted the receipt.
#pragma once

#include "model/payment/PaymentForms.h"
#include "ui/payment/utility/PaymentUtility.h"

class PaymentUtilityIOS : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

    // Completes a purchase that the store has reported without an order waiting for it.
    void replay(const IOSPurchase& purchase);

private:
    void init() override;
    void validate(const IOSPurchase& purchase);
    void onVerdict(const IOSPurchase& purchase, ReceiptVerdict verdict);

    // Empty unless the order was reported to the game analytics service.
    std::string _chargeID;
};
