/*
 * Narrows the catalogue down to what this platform and world may sell, then asks the platform's
 * stores about those products. init must come first, since the lookups search only the rows it has
 * added. The App Store's prices may arrive after init has returned, so the same query can give
 * catalogue prices at first and the store's later.
 */
#include "model/payment/PaymentBook.h"

#include "com/harrowfen/AndroidIAB.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/SaveState.h"

namespace {

// Both conditions must hold. An empty list of servers means every world. For example, types of
// "android,ios" become {1, 2}, which does not contain Steam's 7.
bool isSoldHere(const XMLReader& platform) {
    const std::vector<int> worlds = platform["servers"].integers();
    if (!worlds.empty() && !std::ranges::count(worlds, saveState().serverID()))
        return false;
    // An element that names no platform is meant for the local one.
    const std::string types = platform["types"].text();
    return types.empty() ? AppInfo::platform() == AppInfo::PLATFORM_LOCAL
                         : std::ranges::count(AppInfo::getPlatformTypes(types), AppInfo::platform()) > 0;
}

}  // namespace

void PaymentBook::init(const XMLReader& document) {
    _rows.clear();
    for (const XMLReader& platform : document.children("platform"))
        if (isSoldHere(platform))
            for (const XMLReader& payment : platform.children("payment"))
                _rows.add(payment);
    loadPrices();
}

void PaymentBook::loadPrices() {
    // Emptied before the early return below, so that no price of a former catalogue survives.
    _storePrices.clear();
    std::vector<std::string> productIDs;
    for (const Ref<PaymentRef>& product : _rows.rows())
        productIDs.push_back(product->paymentID);
    if (productIDs.empty())
        return;
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID)
        AndroidIAB::androidIAB().loadItemDetails(productIDs);
    if (AppStore& kit = *store().appStore; kit.available())
        kit.loadProductDetails(productIDs, &kit, [](const AppStore::Prices& prices) {
            // An answer replaces the whole map; without one the map stays as it is.
            if (prices)
                _storePrices = *prices;
        });
}

std::vector<PaymentData> PaymentBook::getPaymentData(int type) {
    std::vector<PaymentData> all, priced;
    for (const Ref<PaymentRef>& product : _rows.all([type](const PaymentRef& row) { return row.type == type; })) {
        all.push_back(getPaymentRefData(product));
        if (_storePrices.contains(product->paymentID))
            priced.push_back(all.back());
    }
    // If the store has priced one of three products, only that one is returned.
    return priced.empty() ? all : priced;
}

PaymentData PaymentBook::getPaymentRefData(const Ref<PaymentRef>& product) {
    const auto price = _storePrices.find(product->paymentID);
    return {product, price == _storePrices.end() ? product->cost() : Util::verbatim(price->second)};
}

Ref<PaymentRef> PaymentBook::lookupID(std::string_view paymentID) {
    return _rows.first([id = toLower(paymentID)](const PaymentRef& payment) {
        // An empty id finds nothing, not even a row without an id.
        return !id.empty() && toLower(payment.paymentID) == id;
    });
}

Ref<PaymentRef> PaymentBook::getFirstPaymentByType(int type) {
    return _rows.first([type](const PaymentRef& payment) { return payment.type == type; });
}

Ref<PaymentRef> PaymentBook::getFirstPaymentByItem(const ItemRef& item) {
    return _rows.first([&item](const PaymentRef& payment) {
        // Compares addresses, so an equal copy of the item would not match. Rows of other types
        // that bring the item as an extra are passed over.
        return payment.type == PaymentRef::PAYMENT_TYPE_ITEM && payment.itemData && payment.itemData->itemRef == &item;
    });
}
