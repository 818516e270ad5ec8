#include "ui/payment/PaymentOpeners.h"

#include "ui/dialog/Dialogs.h"

void doPaymentPurchase(const Ref<PaymentRef>&) {
    showNotYet();
}

void showNBP() {
    showNotYet();
}
