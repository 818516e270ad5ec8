#include "ui/payment/PaymentOpeners.h"

#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/payment/MonthCardWindow.h"
#include "ui/payment/PaymentNBPWindow.h"
#include "ui/payment/utility/PaymentUtilities.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/shop/ShopOpeners.h"

namespace {

template <class Utility>
Ref<PaymentUtility> makeOrder(const PaymentData& payment) {
    return make<Utility>(payment);
}

struct StoreFront {
    int platform;
    Ref<PaymentUtility> (*order)(const PaymentData& payment);
    // The payment types that it sells.
    std::vector<int> types;
};

const StoreFront* findStoreFront(int type) {
    using enum PaymentRef::PaymentType;
    static const StoreFront FRONTS[] = {
        {AppInfo::PLATFORM_ANDROID,
         makeOrder<PaymentUtilityAndroid>,
         {PAYMENT_TYPE_CREDITS, PAYMENT_TYPE_ITEM, PAYMENT_TYPE_NBP, PAYMENT_TYPE_MONTH}},
        {AppInfo::PLATFORM_IOS,
         makeOrder<PaymentUtilityIOS>,
         {PAYMENT_TYPE_CREDITS, PAYMENT_TYPE_ITEM, PAYMENT_TYPE_NBP, PAYMENT_TYPE_MONTH}},
        {AppInfo::PLATFORM_FERNWICK,
         makeOrder<PaymentUtilityFernwick>,
         {PAYMENT_TYPE_CREDITS, PAYMENT_TYPE_ITEM, PAYMENT_TYPE_NBP}},
        {AppInfo::PLATFORM_STEAM,
         makeOrder<PaymentUtilitySteam>,
         {PAYMENT_TYPE_CREDITS, PAYMENT_TYPE_ITEM, PAYMENT_TYPE_NBP}},
        {AppInfo::PLATFORM_FACEBOOK, makeOrder<PaymentUtilityFacebook>, {PAYMENT_TYPE_CREDITS}},
    };
    for (const StoreFront& front : FRONTS)
        if (front.platform == AppInfo::platform() && std::ranges::count(front.types, type))
            return &front;
    return nullptr;
}

}  // namespace

void startStores(Object* root) {
    PaymentUtilityAndroid::listen(root);
    PaymentUtilityIOS::listen(root);
}

void doPaymentPurchase(const Ref<PaymentRef>& payment) {
    const PaymentRef& product = *payment;
    if (const Ref<PaymentUtility> open = PaymentUtility::findOpen(product.paymentID); open && open->justOpened())
        return;
    reportPaymentStart(product);
    if (const StoreFront* front = findStoreFront(product.type))
        front->order(PaymentBook::getPaymentRefData(payment))->start();
    else
        showError(lang::ERROR_PAYMENT_UNAVAILABLE());
}

void reportPaymentStart(const PaymentRef& product) {
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS)
        FernwickAnalytics::trackPaymentStart(product.paymentID, {product.name()});
    else if (product.type == PaymentRef::PAYMENT_TYPE_NBP)
        FernwickAnalytics::trackPaymentStart(product.name(), {product.name()});
}

void replayPurchase(int type) {
    if (const std::optional<IOSPurchase> purchase = store().appStore->shiftIOSPurchase(type))
        make<PaymentUtilityIOS>(PaymentBook::getPaymentRefData(PaymentBook::lookupID(purchase->productID)))
            ->validate(*purchase);
}

bool checkPendingPurchases() {
    const AppStore& kit = *store().appStore;
    // While purchases are forbidden on the device, the windows would only say so, again and again.
    if (!kit.available())
        return false;
    if (kit.hasIOSPurchase(PaymentRef::PAYMENT_TYPE_CREDITS))
        showServices(ServiceTab::CREDITS);
    else if (kit.hasIOSPurchase(PaymentRef::PAYMENT_TYPE_NBP))
        showNBP();
    else if (kit.hasIOSPurchase(PaymentRef::PAYMENT_TYPE_ITEM))
        showShopWindow();
    return DialogManager::blocksGame();
}

bool allowNBP() {
    return PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_NBP) != nullptr;
}

bool showNBP() {
    const Ref<PaymentRef> bundle = PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_NBP);
    if (!bundle || DialogManager::find<PaymentNBPWindow>())
        return false;
    DialogManager::showDialog(make<PaymentNBPWindow>(bundle));
    return true;
}

void showMonthCardWindow() {
    DialogManager::showDialog(make<MonthCardWindow>());
}
