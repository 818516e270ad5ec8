// An order on Steam: the game server opens it, the player agrees in the overlay, and the server completes it.
#pragma once

#include "ui/payment/utility/PaymentUtility.h"

class PaymentUtilitySteam : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
    void onOverlay();
    void onAuthorization(bool authorized);
    void onComplete(const Message& reply);
    void onRefused(int errorCode);
};
