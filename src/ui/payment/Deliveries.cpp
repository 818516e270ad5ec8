#include "ui/payment/Deliveries.h"

#include <algorithm>

#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/payment/MonthCards.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/Store.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Saturated.h"
#include "model/utility/SaveState.h"
#include "server/ErrorCode.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/instance/RoomMode.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemUse.h"
#include "ui/shop/ShopWindow.h"

namespace {

using enum PaymentRef::PaymentType;

// The player waits for the first question and its repeats, which are some seconds apart. Each quiet one comes after
// twice the pause before.
constexpr int CHECKS_MAX = 3, QUIET_CHECKS = 7;
constexpr double CHECKS_DELAY = 2;

// By then nearly every payment has reached the server.
constexpr std::int64_t USUAL_MILLISECONDS = 60'000;

// In a fight, a run or while fishing, a window would be in the way.
bool isPlayerFree() {
    return scenes() && scenes()->shownRoom() && roomMode() == RoomMode::NONE;
}

void leaveTheCounter() {
    if (auto* contents = DialogManager::find<ItemContentsWindow>())
        contents->scrollOut();
    if (auto* shop = DialogManager::find<ShopWindow>())
        shop->update();
}

Ref<Request> sendQuestion(const PaymentRef& product, bool quiet) {
    const auto send = [quiet](const auto& command, const auto&... values) {
        return quiet ? command.quietly(values...) : command(values...);
    };
    return product.type == PAYMENT_TYPE_CREDITS ? send(CharacterDALC::doUpdateCurrencies)
           : product.type == PAYMENT_TYPE_MONTH ? send(CharacterDALC::doActiveMonthCard, product.paymentID)
                                                : send(CharacterDALC::doInventoryCheck);
}

// How many the character has of the item that the product brings.
int getOwned(const PaymentRef& product) {
    return product.itemData && product.itemData->itemRef ? me().getItemQty(*product.itemData->itemRef) : 0;
}

// How many of it the product brings.
int getPieces(const PaymentRef& product) {
    return product.itemData ? std::max(1, product.itemData->qty) : 1;
}

int getGoal(const PaymentRef& product) {
    return product.type == PAYMENT_TYPE_CREDITS ? Util::saturated(double(me().credits()) + product.credits)
                                                : getOwned(product) + getPieces(product);
}

}  // namespace

void lookForPayment(const std::string& productID) {
    if (loggedIn())
        return mine<Deliveries>().lookFor(productID);
    SaveState::Texts reported = saveState().reportedPayments();
    reported.push_back(productID);
    saveState().setReportedPayments(reported);
}

void Deliveries::created() {
    store().appStore->on(Event::CHANGE, this, runCheckChain);
    activateMonthCards();
    for (const std::string& productID : saveState().reportedPayments())
        lookFor(productID);
    saveState().setReportedPayments({});
}

void Deliveries::deliver(const std::string& productID, bool pending) {
    const Ref<PaymentRef> product = PaymentBook::lookupID(productID);
    if (!product)
        return;
    const bool credits = product->type == PAYMENT_TYPE_CREDITS;
    await(product, credits || !isPlayerFree(), pending);
    if (credits)
        receiveCredits(product->credits);
}

void Deliveries::receiveCredits(int credits) {
    me().setCredits(Util::saturated(double(me().credits()) + credits));
    showCreditsPurchased(credits, ECONOMY_TYPE_IAP);
}

void Deliveries::lookFor(const std::string& productID) {
    const Ref<PaymentRef> product = PaymentBook::lookupID(productID);
    if (!product)
        return;
    if (product->type != PAYMENT_TYPE_MONTH)
        return await(product, true);
    // If the phone ended the game during the payment, somebody else may have logged in since.
    const int buyer = saveState().cardBuyer() ? saveState().cardBuyer() : me().id();
    if (!std::ranges::count(getPaidMonthCards(buyer), product->paymentID))
        addPaidMonthCard(buyer, product->paymentID);
    activateMonthCards();
}

void Deliveries::activateMonthCards() {
    for (const std::string& card : getPaidMonthCards(me().id()))
        if (const Ref<PaymentRef> product = PaymentBook::lookupID(card); product && !awaits(*product))
            await(product, true);
}

bool Deliveries::awaits(const PaymentRef& product) const {
    return std::ranges::any_of(_awaited, [&](const auto& delivery) { return delivery->product == &product; });
}

bool Deliveries::awaitsCredits() const {
    // The questions go on for longer, and never notice credits that were spent as soon as they came.
    return std::ranges::any_of(_awaited, [](const auto& delivery) {
        return delivery->product->type == PAYMENT_TYPE_CREDITS &&
               RunClock::now() - delivery->start < USUAL_MILLISECONDS;
    });
}

void Deliveries::await(const Ref<PaymentRef>& product, bool quiet, bool pending) {
    const auto delivery = make<Delivery>(product, pending);
    delivery->goal = getGoal(*product);
    _awaited.push_back(delivery);
    if (!quiet)
        return ask(delivery);
    delivery->repeats = CHECKS_MAX;
    repeat(delivery);
}

void Deliveries::ask(const Ref<Delivery>& delivery) {
    // The character may have used or spent something since the last question.
    delivery->goal = std::min(delivery->goal, getGoal(*delivery->product));
    const bool quiet = delivery->repeats > CHECKS_MAX;
    ::ask(*this, sendQuestion(*delivery->product, quiet),
          {.loading = quiet ? std::nullopt : std::optional<std::string>(""),
           .show =
               [=, this](const Message& reply) {
                   onAnswer(delivery, reply);
                   repeat(delivery);
               },
           .failed =
               [=, this](int errorCode) {
                   onRefused(delivery, errorCode);
                   repeat(delivery);
               }});
}

// Asks again after a pause, unless the goods have come. What the last question has not brought comes with the next
// login.
void Deliveries::repeat(const Ref<Delivery>& delivery) {
    if (delivery->repeats == CHECKS_MAX + QUIET_CHECKS)
        std::erase(_awaited, delivery);
    if (!std::ranges::count(_awaited, delivery))
        return;
    const int quietRepeats = ++delivery->repeats - CHECKS_MAX;
    const auto wait = std::make_shared<Loading>();
    if (quietRepeats <= 0)
        wait->start();
    DelayFunction::delay(quietRepeats <= 0 ? CHECKS_DELAY : CHECKS_DELAY * (1 << quietRepeats), this, [=, this] {
        if (std::ranges::count(_awaited, delivery))
            ask(delivery);
        wait->stop();
    });
}

void Deliveries::onAnswer(const Ref<Delivery>& delivery, const Message& reply) {
    const PaymentRef& product = *delivery->product;
    if (product.type == PAYMENT_TYPE_CREDITS) {
        // The balance may be from before the payment, so it takes nothing away.
        const int balance = reply.get(wire::CHARACTER_CREDITS);
        me().setCredits(std::max(me().credits(), balance));
        if (balance >= delivery->goal)
            std::erase(_awaited, delivery);
    } else if (product.type == PAYMENT_TYPE_MONTH) {
        updateCharacterMonthCards(reply);
        removePaidMonthCard(me().id(), product.paymentID);
        dispatchEvent(Event::CHANGE);
        onArrived(delivery);
    } else {
        me().updateInventoryItems(ItemData::listFromMessage(reply));
        // The bag may have the goods of several purchases. Those that the player waits for come first.
        std::vector<Ref<Delivery>> all = _awaited;
        std::ranges::stable_sort(all, {}, [](const auto& each) { return each->repeats; });
        for (const Ref<Delivery>& awaited : all)
            if (awaited->product->itemData && getOwned(*awaited->product) >= awaited->goal)
                onArrived(awaited);
    }
}

void Deliveries::onRefused(const Ref<Delivery>& delivery, int errorCode) {
    const std::string& paymentID = delivery->product->paymentID;
    if (delivery->product->type != PAYMENT_TYPE_MONTH) {
        if (delivery->repeats <= CHECKS_MAX)
            showErrorCode(errorCode);
        delivery->repeats = std::max(delivery->repeats, CHECKS_MAX);
        return;
    }
    // The server may not know of the payment yet. It may be for a second card, so an active one proves nothing until
    // the last question.
    const bool active = getCharacterMonthCardStatus(paymentID) != MonthCardStatus::NONE;
    if (active && errorCode != ErrorCode::NO_ANSWER && delivery->repeats == CHECKS_MAX + QUIET_CHECKS)
        removePaidMonthCard(me().id(), paymentID);
    else if (!active && delivery->repeats == CHECKS_MAX)
        showError("ui_payment_awaited"_text());
}

void Deliveries::onArrived(const Ref<Delivery>& delivery) {
    std::erase(_awaited, delivery);
    for (const Ref<Delivery>& other : _awaited)
        if (other->product == delivery->product)
            other->goal += getPieces(*other->product);
    _arrived.push_back(delivery);
    showArrived();
}

bool Deliveries::showArrived() {
    if (_arrived.empty() || !isPlayerFree())
        return false;
    const Ref<Delivery> delivery = _arrived.front();
    _arrived.erase(_arrived.begin());
    const PaymentRef& product = *delivery->product;
    if (product.type == PAYMENT_TYPE_MONTH) {
        showError(lang::BUY_MONTHCARD_SUCCESS());
        return true;
    }
    const Ref<ConsumableRef> consumable = dynamic_cast<ConsumableRef*>(product.itemData->itemRef.get());
    if (consumable && (consumable->forceConsume || delivery->pending || product.type == PAYMENT_TYPE_NBP)) {
        doUseConsumable(consumable, {.followUp = leaveTheCounter, .owner = this});
    } else {
        showItem(*product.itemData, {.added = true});
        leaveTheCounter();
    }
    return true;
}
