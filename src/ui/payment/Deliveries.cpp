#include "ui/payment/Deliveries.h"

#include <memory>

#include "com/harrowfen/AndroidIAB.h"
#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/payment/MonthCards.h"
#include "model/payment/Orders.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Saturated.h"
#include "runtime/time/Timer.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemUse.h"
#include "ui/payment/utility/PaymentUtility.h"
#include "ui/platform/Offerwall.h"
#include "ui/shop/ShopWindow.h"

namespace {

void leaveTheCounter() {
    if (auto* contents = DialogManager::find<ItemContentsWindow>())
        contents->scrollOut();
    if (auto* shop = DialogManager::find<ShopWindow>())
        shop->update();
}

bool isMonthCard(const Delivery& delivery) {
    return delivery.product->type == PaymentRef::PAYMENT_TYPE_MONTH;
}

bool hasArrived(const PaymentRef& product) {
    const std::optional<PaymentOrder> order = findOrder(me().id(), product.paymentID);
    const std::optional<ItemData>& goods = product.itemData;
    return order && goods && goods->itemRef && me().getItemQty(*goods->itemRef) > order->baseline;
}

// On iOS the receipt of an open transaction is checked first, and must still find its order.
bool isReceiptDue(const PaymentRef& product) {
    const PaymentUtility* order = PaymentUtility::current();
    return AppInfo::platform() == AppInfo::PLATFORM_IOS &&
           (store().appStore->hasIOSPurchase(product.type) || (order && order->product.paymentID == product.paymentID));
}

// The reply has absolute quantities.
void applyInventory(const Message& reply) {
    me().updateInventoryItems(ItemData::listFromMessage(reply));
}

}  // namespace

Deliveries::Deliveries() : _nextCheck(make<Timer>(1000 * CHECKS_DELAY)) {
    _nextCheck->on(Timer::TIMER, this, [this] { checkOrders(); });
    store().appStore->on(Event::CHANGE, this, runCheckChain);
    AndroidIAB::androidIAB().on(AndroidBillingEvent::PURCHASE_SUCCEEDED, this,
                                [this](const AndroidBillingEvent& event) {
                                    const Ref<PaymentRef> product = PaymentBook::lookupID(event.itemId);
                                    if (product && !event.defaultPrevented())
                                        refresh(*product);
                                });
}

void Deliveries::created() {
    store().appStore->resume(me().id());
    _nextCheck->start();
}

void Deliveries::deliver(const Delivery& delivery) {
    const PaymentRef& product = *delivery.product;
    if (product.type != PaymentRef::PAYMENT_TYPE_CREDITS)
        return collect(delivery);
    // The record of a new login may hold them already.
    if (delivery.newLogin)
        refresh(product);
    else
        me().setCredits(Util::saturated(double(me().credits()) + delivery.credits));
    showCreditsPurchased(delivery.credits, ECONOMY_TYPE_IAP);
}

void Deliveries::resume() {
    _nextCheck->setDelay(1000 * CHECKS_DELAY);
    _nextCheck->start();
    checkOrders();
}

// What comes opens a window, so it waits for the room.
void Deliveries::checkOrders() {
    const std::vector<PaymentOrder> orders = getOrders(me().id());
    if (orders.empty())
        return _nextCheck->stop();
    if (!scenes() || !scenes()->shownRoom())
        return;
    for (const PaymentOrder& order : orders)
        if (const Ref<PaymentRef> product = PaymentBook::lookupID(order.paymentID); product && !isReceiptDue(*product))
            collect({.product = product, .quiet = true}, CHECKS_MAX);
    _nextCheck->setDelay(std::min(2 * _nextCheck->delay(), 1000 * CHECKS_DELAY_MAX));
}

// For a payment that no order waits for: it may be reported for the first time or once more, so nothing is added up.
void Deliveries::refresh(const PaymentRef& product) {
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS) {
        doCheckOfferwallCredits(true);  // the reply has the balance
        return;
    }
    // A month card comes only after a word from the game.
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH && !findOrder(me().id(), product.paymentID))
        addOrder(product.paymentID);
    if (findOrder(me().id(), product.paymentID))
        resume();
    else
        ask(*this, CharacterDALC::doInventoryCheck(), {.loading = {}, .apply = applyInventory});
}

void Deliveries::collect(const Delivery& delivery, int repeats) {
    const bool card = isMonthCard(delivery);
    ask(*this, card ? CharacterDALC::doActiveMonthCard(delivery.product->paymentID) : CharacterDALC::doInventoryCheck(),
        {.loading = delivery.quiet ? std::nullopt : std::optional<std::string>(""),
         .apply = card ? updateCharacterMonthCards : applyInventory,
         .show =
             [=, this](const Message&) {
                 card || hasArrived(*delivery.product) ? handOver(delivery) : onMissing(delivery, repeats);
             },
         .failed = [=, this](int) { onMissing(delivery, repeats); }});
}

// The server may learn of a payment after the game.
void Deliveries::onMissing(const Delivery& delivery, int repeats) {
    const std::string& paymentID = delivery.product->paymentID;
    // Another request has been faster.
    if (!findOrder(me().id(), paymentID))
        return;
    if (repeats < CHECKS_MAX) {
        const auto wait = std::make_shared<Loading>();
        if (!delivery.quiet)
            wait->start();
        return DelayFunction::delay(CHECKS_DELAY, this, [=, this] {
            collect(delivery, repeats + 1);
            wait->stop();
        });
    }
    removeOldOrder(me().id(), paymentID);
    _nextCheck->start();
    if (delivery.quiet)
        return;
    _nextCheck->setDelay(1000 * CHECKS_DELAY);
    showError(lang::ERROR_PAYMENT_VALIDATE());
}

void Deliveries::handOver(const Delivery& delivery) {
    // Of two requests for the same goods, one shows them.
    if (!removeOrder(me().id(), delivery.product->paymentID))
        return;
    if (isMonthCard(delivery)) {
        showError(lang::BUY_MONTHCARD_SUCCESS());
        return dispatchEvent(Event::CHANGE);
    }
    const ItemData& stack = *delivery.product->itemData;
    const Ref<ConsumableRef> consumable = dynamic_cast<ConsumableRef*>(stack.itemRef.get());
    if (delivery.replayed || delivery.product->type == PaymentRef::PAYMENT_TYPE_NBP) {
        if (consumable)
            doUseConsumable(consumable);
    } else if (consumable && consumable->forceConsume) {
        doUseConsumable(consumable, {.followUp = leaveTheCounter, .owner = this});
    } else {
        showItem(stack, {.added = true});
        leaveTheCounter();
    }
}
