#include "ui/payment/Deliveries.h"

#include <memory>

#include "com/harrowfen/AndroidIAB.h"
#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "model/character/Character.h"
#include "model/payment/MonthCards.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Saturated.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemUse.h"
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

bool hasArrived(const Delivery& delivery) {
    const int baseline = delivery.product->type == PaymentRef::PAYMENT_TYPE_NBP ? 0 : delivery.baseline;
    return me().getItemQty(*delivery.product->itemData->itemRef) > baseline;
}

void applyMonthCard(const Message& reply) {
    updateCharacterMonthCards(reply);
    removeMonthCardOrder(me().id(), reply.get(wire::MONTHCARD_PAYMENT_ID));
}

// The reply has absolute quantities.
void applyInventory(const Message& reply) {
    me().updateInventoryItems(ItemData::listFromMessage(reply));
}

}  // namespace

Deliveries::Deliveries() {
    store().appStore->on(Event::CHANGE, this, runCheckChain);
    AndroidIAB::androidIAB().on(AndroidBillingEvent::PURCHASE_SUCCEEDED, this,
                                [this](const AndroidBillingEvent& event) {
                                    const Ref<PaymentRef> product = PaymentBook::lookupID(event.itemId);
                                    if (!product || event.defaultPrevented())
                                        return;
                                    if (product->type == PaymentRef::PAYMENT_TYPE_MONTH)
                                        confirmMonthCardOrder(me().id(), product->paymentID);
                                    refresh(*product);
                                });
}

void Deliveries::created() {
    store().appStore->resume(me().id());
    resume();
}

void Deliveries::deliver(const Delivery& delivery) {
    const PaymentRef& product = *delivery.product;
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS) {
        // The record of a new login may hold them already.
        if (delivery.newLogin)
            refresh(product);
        else
            me().setCredits(Util::saturated(double(me().credits()) + delivery.credits));
        showCreditsPurchased(delivery.credits, ECONOMY_TYPE_IAP);
    } else if (isMonthCard(delivery) || (product.itemData && product.itemData->itemRef)) {
        collect(delivery);
    }
}

// For a payment that no order waits for: it may be reported for the first time or once more, so nothing is added up.
void Deliveries::refresh(const PaymentRef& product) {
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        resume();
    else if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS)
        doCheckOfferwallCredits(true);  // the reply has the balance
    else
        ask(*this, CharacterDALC::doInventoryCheck(), {.loading = {}, .apply = applyInventory});
}

void Deliveries::resume() {
    std::vector<Delivery> missing = std::exchange(_late, {});
    for (const std::string& paymentID : getMonthCardOrders(me().id()))
        if (const Ref<PaymentRef> card = PaymentBook::lookupID(paymentID))
            missing.push_back({.product = card, .quiet = true});
    for (const Delivery& delivery : missing)
        collect(delivery);
}

void Deliveries::collect(const Delivery& delivery, int repeats) {
    const bool card = isMonthCard(delivery);
    ask(*this, card ? CharacterDALC::doActiveMonthCard(delivery.product->paymentID) : CharacterDALC::doInventoryCheck(),
        {.loading = delivery.quiet ? std::nullopt : std::optional<std::string>(""),
         .apply = card ? applyMonthCard : applyInventory,
         .show =
             [=, this](const Message&) {
                 card || hasArrived(delivery) ? handOver(delivery) : onMissing(delivery, repeats);
             },
         .failed = [=, this](int) { onMissing(delivery, repeats); }});
}

// The server may learn of a payment after the game.
void Deliveries::onMissing(const Delivery& delivery, int repeats) {
    // Another request has been faster.
    if (isMonthCard(delivery) && !hasMonthCardOrder(me().id(), delivery.product->paymentID))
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
    if (isMonthCard(delivery)) {
        removeOldMonthCardOrder(me().id(), delivery.product->paymentID);
    } else {
        _late.push_back(delivery);
        _late.back().quiet = true;
    }
    if (!delivery.quiet)
        showError("error_payment_validate"_text());
}

void Deliveries::handOver(const Delivery& delivery) {
    if (isMonthCard(delivery)) {
        showError("buy_monthcard_success"_text());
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
