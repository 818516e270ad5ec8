#include "ui/payment/Deliveries.h"

#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "model/character/Character.h"
#include "model/payment/MonthCards.h"
#include "model/payment/Store.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Saturated.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemUse.h"
#include "ui/shop/ShopWindow.h"

namespace {

void leaveTheCounter() {
    if (auto* contents = DialogManager::find<ItemContentsWindow>()) {
        contents->updateCost();
        contents->scrollOut();
    }
    if (auto* shop = DialogManager::find<ShopWindow>())
        shop->update();
}

}  // namespace

Deliveries::Deliveries() {
    store().appStore->on(Event::CHANGE, this, runCheckChain);
}

void Deliveries::deliver(const Delivery& delivery) {
    const PaymentRef& product = *delivery.product;
    if (product.type == PaymentRef::PAYMENT_TYPE_CREDITS) {
        me().setCredits(Util::saturated(double(me().credits()) + delivery.credits));
        showCreditsPurchased(delivery.credits, ECONOMY_TYPE_IAP);
    } else if (product.type == PaymentRef::PAYMENT_TYPE_MONTH) {
        activateMonthCard(product.paymentID);
    } else if (product.itemData && product.itemData->itemRef) {
        doInventoryCheck(delivery, 0);
    }
}

void Deliveries::doInventoryCheck(const Delivery& delivery, int repeats) {
    ask(*this, CharacterDALC::doInventoryCheck(),
        {.show = [=, this](const Message& reply) { onInventoryCheck(delivery, repeats, reply); }});
}

void Deliveries::onInventoryCheck(const Delivery& delivery, int repeats, const Message& reply) {
    if (const ItemDatas changed = ItemData::listFromMessage(reply); !changed.empty())
        me().updateInventoryItems(changed);
    const int baseline = delivery.product->type == PaymentRef::PAYMENT_TYPE_NBP ? 0 : delivery.baseline;
    if (me().getItemQty(*delivery.product->itemData->itemRef) > baseline)
        return handOver(delivery);
    if (repeats >= CHECKS_MAX)
        return showError("error_payment_validate"_text());
    DialogManager::showLoading();
    DelayFunction::delay(CHECKS_DELAY, this, [=, this] {
        DialogManager::hideLoading();
        doInventoryCheck(delivery, repeats + 1);
    });
}

// The item is in the inventory by now.
void Deliveries::handOver(const Delivery& delivery) {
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

bool Deliveries::resumeMonthCard() {
    const std::string paymentID = saveState().getPaidMonthCard(me().id());
    if (_activating || paymentID.empty())
        return false;
    // Only the reply was lost.
    if (getCharacterMonthCardStatus(paymentID) != MonthCardStatus::NONE) {
        saveState().setPaidMonthCard(me().id(), {});
        return false;
    }
    activateMonthCard(paymentID);
    return true;
}

void Deliveries::activateMonthCard(const std::string& paymentID) {
    _activating = true;
    ask(*this, CharacterDALC::doActiveMonthCard(paymentID),
        {.always =
             [](const Message&) {
                 mine<Deliveries>()._activating = false;
                 saveState().setPaidMonthCard(me().id(), {});
             },
         .apply = updateCharacterMonthCards,
         .show =
             [this](const Message&) {
                 showError("buy_monthcard_success"_text());
                 dispatchEvent(Event::CHANGE);
             }});
}
