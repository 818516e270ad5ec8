#include "ui/payment/utility/PaymentUtility.h"

#include <algorithm>

#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/payment/MonthCards.h"
#include "model/payment/PaymentBook.h"
#include "model/utility/SaveState.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/Dialogs.h"
#include "ui/payment/Deliveries.h"

namespace {

// A store takes a moment to cover the game, and meanwhile the button can be pressed again.
constexpr std::int64_t DOUBLE_PRESS_MILLISECONDS = 3000;

// Never destroyed: purchases may still close during static destruction.
std::vector<Ref<PaymentUtility>>& open = *new std::vector<Ref<PaymentUtility>>;

}  // namespace

PaymentUtility::PaymentUtility(const PaymentData& payment)
    : paymentData(payment),
      product(*payment.paymentRef),
      charID(me().id()),
      serverID(saveState().serverID()),
      _buyer(&me()) {}

PaymentUtility::~PaymentUtility() = default;

Ref<PaymentUtility> PaymentUtility::findOpen(const std::string& productID) {
    const Ref<PaymentRef> named = PaymentBook::lookupID(productID);
    const auto latest = std::find_if(open.rbegin(), open.rend(), [&](const Ref<PaymentUtility>& purchase) {
        return !named || named->paymentID == purchase->product.paymentID;
    });
    return latest == open.rend() ? nullptr : *latest;
}

void PaymentUtility::reset() {
    open.clear();
}

void PaymentUtility::start() {
    _opened = RunClock::now();
    open.emplace_back(this);
    init();
}

bool PaymentUtility::justOpened() const {
    return RunClock::now() - _opened.value() < DOUBLE_PRESS_MILLISECONDS;
}

void PaymentUtility::close() {
    const Ref<PaymentUtility> held(this);
    std::erase(open, held);
    loading.stop();
}

void PaymentUtility::paid() {
    close();
    const bool card = product.type == PaymentRef::PAYMENT_TYPE_MONTH;
    if (card)
        addPaidMonthCard(charID, product.paymentID);
    if (buyerIsHere() && (card || &me() == _buyer.get()))
        mine<Deliveries>().deliver(product.paymentID, !_opened);
    // A new login may have brought the goods already, and so may the next. For a card its note is enough.
    else if (!card && (buyerIsHere() || !loggedIn()))
        lookForPayment(product.paymentID);
}

void PaymentUtility::failed(int /*errorID*/) {
    unpaid();
    FernwickAnalytics::trackPaymentFail({product.name()});
}

void PaymentUtility::unpaid(const std::optional<TextKey>& error) {
    close();
    if (error)
        tellBuyer(*error);
}

void PaymentUtility::tellBuyer(const TextKey& text) const {
    if (buyerIsHere())
        showError(text());
}

bool PaymentUtility::buyerIsHere() const {
    return loggedIn() && me().id() == charID;
}

void PaymentUtility::reportSuccess(const std::string& transactionID, std::optional<int> credits) const {
    FernwickAnalytics::trackPaymentSuccess(transactionID, {product.name(), credits.value_or(product.credits)});
}
