#include "ui/payment/PaymentCreditsPanel.h"

#include <memory>

#include "com/harrowfen/AndroidIAB.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/payment/AppStoreProducts.h"
#include "ui/payment/Deliveries.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/platform/Offerwall.h"

namespace {

constexpr double ANDROID_WAIT_SECONDS = 20;

}  // namespace

PaymentCreditsPanel::PaymentCreditsPanel() : GameSprite("payment/PaymentCreditsPanel") {
    on(Event::ADDED_TO_STAGE, this, [this] {
        off(Event::ADDED_TO_STAGE, this);
        // In a turn of its own, so that its dialogs stand above the window.
        DelayFunction::delay(0, this, [this] { init(); });
    });
}

bool PaymentCreditsPanel::exists() {
    return AppInfo::platform() != AppInfo::PLATFORM_STANDALONE && AppInfo::platform() != AppInfo::PLATFORM_GOOGLE_PLAY;
}

void PaymentCreditsPanel::init() {
    const std::vector<PaymentData> packs = PaymentBook::getPaymentData(PaymentRef::PAYMENT_TYPE_CREDITS);
    const bool android = AppInfo::platform() == AppInfo::PLATFORM_ANDROID;
    if (android && packs.empty())
        return awaitAndroidProducts();
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS && !checkAppStore(PaymentRef::PAYMENT_TYPE_CREDITS))
        return;
    createTiles(packs);
    if (android)
        AndroidIAB::androidIAB().loadPlayerInventory();
    replayPurchase(PaymentRef::PAYMENT_TYPE_CREDITS);
}

// No channel answers this question, so the wait can only run out.
void PaymentCreditsPanel::awaitAndroidProducts() {
    if (store().failedLoadingItems)
        return;
    const auto wait = std::make_shared<Loading>();
    wait->start({.timeout = false});
    AndroidIAB::androidIAB().loadItemDetails({});
    DelayFunction::delay(ANDROID_WAIT_SECONDS, &mine<Deliveries>(), [wait] {
        store().failedLoadingItems = true;
        wait->stop();
        showError(lang::ERROR_PAYMENT_DATA());
    });
}

void PaymentCreditsPanel::createTiles(std::vector<PaymentData> payments) {
    const Ref<PaymentRef> wall = PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_OFFERWALL);
    if (wall && offerwallAvailable())
        payments.insert(payments.begin(), {wall, wall->cost()});
    list.setRows(payments, [this](const PaymentData& payment) {
        auto tile = make<OfferTile>(*payment.paymentRef, payment.paymentRef->name());
        tile->setCostText(payment.price);
        tile->on(Event::SELECT, this, [=, this] { select(payment); });
        return tile;
    });
}

void PaymentCreditsPanel::select(const PaymentData& payment) {
    if (payment.paymentRef->type == PaymentRef::PAYMENT_TYPE_CREDITS)
        return doPaymentPurchase(payment.paymentRef);
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_OK, lang::UI_OFFERWALL(), lang::UI_OFFERWALL_DESC(), true,
                                     lang::UI_GOT_IT());
    dialog->on(DialogEvent::DIALOG_CLOSE, this, showOfferwall);
    DialogManager::showDialog(dialog);
}
