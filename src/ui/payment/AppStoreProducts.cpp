#include "ui/payment/AppStoreProducts.h"

#include "model/character/Me.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"

namespace {

// Asks the store why there is nothing to sell. No answer is an answer too; a later one is not heard.
struct StoreInquiry : LoginPart {
    void start() {
        loading.start({.giveUp = [this] { end({}); }});
        store().appStore->loadProductDetails({}, this, [this](const AppStore::Prices& prices) { end(prices); });
    }
    void end(const AppStore::Prices& prices) {
        cancelCallbacks(this);
        loading.stop();
        showError(prices ? lang::ERROR_PAYMENT_DATA() : lang::ERROR_PAYMENT_INVENTORY());
    }

    Loading loading;
};

}  // namespace

bool checkAppStore(int type) {
    if (!store().appStore->available()) {
        showError(lang::ERROR_PAYMENT_UNAVAILABLE());
        return false;
    }
    if (!PaymentBook::getPaymentData(type).empty())
        return true;
    mine<StoreInquiry>().start();
    return false;
}
