// What is sold for money on this platform and in the chosen world. The server numbers the rows in the same way.
#pragma once

#include "model/book/Book.h"
#include "model/payment/PaymentRef.h"

class PaymentBook : public Book<PaymentRef, BY_POSITION, "payment"> {
public:
    static void init(const XMLReader& document);

    // By the store's own id, in any case.
    static Ref<PaymentRef> lookupID(std::string_view paymentID);
    static Ref<PaymentRef> getFirstPaymentByType(int type);
    // What sells the item by itself.
    static Ref<PaymentRef> getFirstPaymentByItem(const ItemRef& item);
};
