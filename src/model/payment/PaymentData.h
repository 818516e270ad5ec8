// A product together with the price that is shown for it, as HTML: the store's own text if there is one, else the
// catalogue's.
#pragma once

#include "model/payment/PaymentRef.h"

struct PaymentData {
    Ref<PaymentRef> paymentRef;
    std::string price;
};
