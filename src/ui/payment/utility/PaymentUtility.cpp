#include "ui/payment/utility/PaymentUtility.h"

#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/payment/Store.h"
#include "model/utility/SaveState.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/Dialogs.h"
#include "ui/payment/Deliveries.h"

namespace {

// A store takes a moment to cover the game, and meanwhile the button can be pressed again.
constexpr std::int64_t DOUBLE_PRESS_MILLISECONDS = 3000;

int quantityOwned(const PaymentRef& product) {
    return product.itemData && product.itemData->itemRef ? me().getItemQty(*product.itemData->itemRef) : 0;
}

}  // namespace

PaymentUtility::PaymentUtility(const PaymentData& payment)
    : paymentData(payment),
      product(*payment.paymentRef),
      charID(me().id()),
      _buyer(&me()),
      _baseline(quantityOwned(product)),
      _ordered(RunClock::now()) {}

PaymentUtility::~PaymentUtility() = default;

void PaymentUtility::becomeCurrent() {
    if (const Ref<Object> before = std::exchange(store().order, this))
        cancelCallbacks(before.get());
}

void PaymentUtility::start() {
    becomeCurrent();
    init();
}

bool PaymentUtility::isRepeatedBy(const PaymentRef& other) const {
    return &other == &product && RunClock::now() - _ordered < DOUBLE_PRESS_MILLISECONDS;
}

bool PaymentUtility::buyerIsHere() const {
    return loggedIn() && &me() == _buyer.get();
}

void PaymentUtility::checkPurchase(std::optional<int> credits) {
    end();
    // A month card needs a word from the game as well, which must not get lost with the connection.
    if (product.type == PaymentRef::PAYMENT_TYPE_MONTH)
        saveState().setPaidMonthCard(charID, product.paymentID);
    if (buyerIsHere())
        mine<Deliveries>().deliver({paymentData.paymentRef, credits.value_or(product.credits), _baseline, replayed});
}

void PaymentUtility::dispatchFail() {
    end();
}

void PaymentUtility::dispatchFail(const TextKey& error) {
    end();
    showError(error());
}

void PaymentUtility::end() {
    cancelCallbacks(this);
    if (store().order == this)
        store().order = nullptr;
}

void PaymentUtility::reportSuccess(const std::string& transactionID, std::optional<int> credits) const {
    FernwickAnalytics::trackPaymentSuccess(transactionID, {product.name(), credits.value_or(product.credits)});
}

void PaymentUtility::reportFailure() const {
    FernwickAnalytics::trackPaymentFail({product.name()});
}
