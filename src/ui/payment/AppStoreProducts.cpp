#include "ui/payment/AppStoreProducts.h"

#include <memory>

#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/payment/Deliveries.h"

bool checkAppStore(int type) {
    AppStore& kit = *store().appStore;
    if (!kit.available()) {
        showError("error_payment_unavailable"_text());
        return false;
    }
    if (!PaymentBook::getPaymentData(type).empty())
        return true;
    // The catalogue has no such product, so the store's answer only decides which error it is.
    const auto wait = std::make_shared<Loading>();
    const auto answer = [wait](const AppStore::Prices& prices) {
        wait->stop();
        showError(prices ? "error_payment_data"_text() : "error_payment_inventory"_text());
    };
    wait->start({.giveUp = [answer] { answer({}); }});
    kit.loadProductDetails({}, &mine<Deliveries>(), answer);
    return false;
}
