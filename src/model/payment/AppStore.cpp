/*
 * Passes on each successful purchase once, first to the listeners. One that no listener claims
 * stays pending until shiftIOSPurchase() takes it out by its payment type.
 */
#include "model/payment/AppStore.h"

#include <algorithm>

#include "model/payment/PaymentBook.h"

namespace {

auto isOfType(int type) {
    return [type](const IOSPurchase& purchase) {
        // A purchase whose product the book does not know matches no type and stays pending.
        const Ref<PaymentRef> product = PaymentBook::lookupID(purchase.productID);
        return product && product->type == type;
    };
}

}  // namespace

bool AppStore::hasIOSPurchase(int type) const {
    return std::ranges::any_of(_pending, isOfType(type));
}

std::optional<IOSPurchase> AppStore::shiftIOSPurchase(int type) {
    const auto found = std::ranges::find_if(_pending, isOfType(type));
    if (found == _pending.end())
        return {};
    const IOSPurchase purchase = *found;
    _pending.erase(found);
    return purchase;
}

void AppStore::reportSuccess(const IOSPurchase& purchase) {
    if (std::ranges::count(_reported, purchase.transactionID))
        return;
    // Noted before the event goes out, so a repeat during a listener's work is ignored too.
    _reported.push_back(purchase.transactionID);
    AppStoreEvent event(AppStoreEvent::PURCHASE_SUCCEEDED, purchase);
    dispatchEvent(event);
    if (event.defaultPrevented())
        return;
    _pending.push_back(purchase);
    dispatchEvent(Event::CHANGE);
}
