// What is sold for money on this platform and in the chosen world. The server numbers the rows in the same way.
#pragma once

#include <map>

#include "model/book/Book.h"
#include "model/payment/PaymentData.h"

class PaymentBook : public Book<PaymentRef, BY_POSITION, "payment"> {
public:
    static void init(const XMLReader& document);

    // By the store's own id, in any case.
    static Ref<PaymentRef> lookupID(std::string_view paymentID);
    static Ref<PaymentRef> getFirstPaymentByType(int type);
    // What sells the item by itself.
    static Ref<PaymentRef> getFirstPaymentByItem(const ItemRef& item);

    // The products of a type that the store has priced; if it has priced none, all of them at the catalogue's prices.
    static std::vector<PaymentData> getPaymentData(int type);
    static PaymentData getPaymentRefData(const Ref<PaymentRef>& product);

private:
    static void loadPrices();

    // What the App Store has answered, by product id.
    static inline std::map<std::string, std::string> _storePrices;
};
