#include "ui/payment/utility/PaymentUtility.h"

#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/payment/Orders.h"
#include "model/payment/PaymentBook.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/Dialogs.h"
#include "ui/payment/Deliveries.h"

namespace {

// A store takes a moment to cover the game, and meanwhile the button can be pressed again.
constexpr std::int64_t DOUBLE_PRESS_MILLISECONDS = 3000;

}  // namespace

Ref<PaymentUtility> PaymentUtility::_current;

PaymentUtility::PaymentUtility(const PaymentData& payment)
    : paymentData(payment),
      product(*payment.paymentRef),
      charID(me().id()),
      _buyer(&me()),
      _ordered(RunClock::now()) {}

PaymentUtility::~PaymentUtility() = default;

void PaymentUtility::becomeCurrent() {
    if (const Ref<PaymentUtility> before = _current)
        before->end();
    _current = this;
}

void PaymentUtility::start() {
    becomeCurrent();
    addOrder(product.paymentID);
    init();
}

bool PaymentUtility::isRepeatedBy(const PaymentRef& other) const {
    return other.paymentID == product.paymentID && RunClock::now() - _ordered < DOUBLE_PRESS_MILLISECONDS;
}

bool PaymentUtility::buyerIsHere() const {
    return loggedIn() && me().id() == charID;
}

// A new login has new tables, so the product is looked up again.
void PaymentUtility::paid(std::optional<int> credits) {
    end();
    if (const Ref<PaymentRef> sold = buyerIsHere() ? PaymentBook::lookupID(product.paymentID) : nullptr)
        mine<Deliveries>().deliver({.product = sold,
                                    .credits = credits.value_or(product.credits),
                                    .replayed = replayed,
                                    .newLogin = &me() != _buyer.get(),
                                    .quiet = replayed});
}

void PaymentUtility::unpaid(const std::optional<TextKey>& error) {
    end();
    cancelOrder(charID, product.paymentID);
    if (error)
        showError((*error)());
}

void PaymentUtility::undecided(const TextKey& error) {
    end();
    showError(error());
}

void PaymentUtility::end() {
    cancelCallbacks(this);
    loading.stop();
    if (_current == this)
        _current = nullptr;
}

void PaymentUtility::reportSuccess(const std::string& transactionID, std::optional<int> credits) const {
    FernwickAnalytics::trackPaymentSuccess(transactionID, {product.name(), credits.value_or(product.credits)});
}

void PaymentUtility::reportFailure() const {
    FernwickAnalytics::trackPaymentFail({product.name()});
}
