/*
 * Keeps each character's orders as lines of text in the saved state, the oldest first. New ones go
 * to the end; findOrder() and removeOrder() work from the front, cancelOrder() from the back. A
 * paid month card that is stored by itself becomes an order in getOrders(), and findOrder() does
 * not see it before that.
 */
#include "model/payment/Orders.h"

#include <fmt/format.h>

#include <algorithm>
#include <sstream>

#include "model/character/Character.h"
#include "model/date/ServerClock.h"
#include "model/payment/PaymentBook.h"
#include "model/utility/SaveState.h"

namespace {

// An order is stored as "20449 3 ormsgate.owl": its day, the baseline and the product.
std::string toText(const PaymentOrder& order) {
    return fmt::format("{} {} {}", order.day, order.baseline, order.paymentID);
}

PaymentOrder fromText(const std::string& text) {
    PaymentOrder order;
    std::istringstream words(text);
    // The product takes the rest of the line and may therefore hold spaces, so it has to stay the
    // last field. std::ws skips the space in front of it.
    std::getline(words >> order.day >> order.baseline >> std::ws, order.paymentID);
    return order;
}

auto isFor(const std::string& paymentID) {
    // Captured by value, since the returned function outlives this call.
    return [paymentID](const std::string& order) { return fromText(order).paymentID == paymentID; };
}

}  // namespace

void addOrder(const std::string& paymentID) {
    const Ref<PaymentRef> product = PaymentBook::lookupID(paymentID);
    const bool card = product && product->type == PaymentRef::PAYMENT_TYPE_MONTH;
    const bool item =
        product && product->type != PaymentRef::PAYMENT_TYPE_CREDITS && product->itemData && product->itemData->itemRef;
    // Credits, unknown products and products without a known item are not written down. Past this
    // point the product is not null.
    if (!card && !item)
        return;
    PaymentOrder order{.paymentID = product->paymentID, .day = ServerClock::today()};
    // With 3 of an item in hand, 1 in each order and 2 orders still open, the baseline is 3 + 1 *
    // 2 = 5. A month card keeps 0 and stands beside earlier ones, while any other product replaces
    // its earlier order.
    saveState().changeOrders(me().id(), [&](SaveState::Texts& orders) {
        // What is still on its way for an earlier order comes first.
        if (product->type == PaymentRef::PAYMENT_TYPE_ITEM)
            order.baseline = me().getItemQty(*product->itemData->itemRef) +
                             product->itemData->qty * int(std::ranges::count_if(orders, isFor(paymentID)));
        else if (!card)
            std::erase_if(orders, isFor(paymentID));
        // Has to come after the count above, which must not include the new order.
        orders.push_back(toText(order));
    });
}

std::optional<PaymentOrder> findOrder(int charID, const std::string& paymentID) {
    const SaveState::Texts orders = saveState().getOrders(charID);
    const auto order = std::ranges::find_if(orders, isFor(paymentID));
    return order == orders.end() ? std::nullopt : std::optional(fromText(*order));
}

std::vector<PaymentOrder> getOrders(int charID) {
    // The card is written as an order before its old place is emptied, so a stop in between cannot
    // lose it. It gets today as its day, and ORDER_DAYS counts from there.
    if (const std::string card = saveState().getPaidMonthCard(charID); !card.empty()) {
        saveState().changeOrders(charID, [&](SaveState::Texts& orders) {
            orders.push_back(toText({.paymentID = card, .day = ServerClock::today()}));
        });
        saveState().setPaidMonthCard(charID, {});
    }
    std::vector<PaymentOrder> orders;
    std::ranges::transform(saveState().getOrders(charID), std::back_inserter(orders), fromText);
    return orders;
}

bool removeOrder(int charID, const std::string& paymentID) {
    bool removed = false;
    // Looks first, so that the saved state is left alone when there is nothing to cross out.
    if (findOrder(charID, paymentID))
        saveState().changeOrders(charID, [&](SaveState::Texts& orders) {
            const auto order = std::ranges::find_if(orders, isFor(paymentID));
            removed = order != orders.end();
            if (removed)
                orders.erase(order);
        });
    return removed;
}

void cancelOrder(int charID, const std::string& paymentID) {
    saveState().changeOrders(charID, [&](SaveState::Texts& orders) {
        // Searches from the end. The base() of a reverse iterator points one element further on,
        // so the erase below steps once more to hit the order that was found.
        const auto latest = std::find_if(orders.rbegin(), orders.rend(), isFor(paymentID));
        if (latest != orders.rend())
            orders.erase(std::next(latest).base());
    });
}

void removeOldOrder(int charID, const std::string& paymentID) {
    // An order of day 20449 stays through day 20463. Both calls take the oldest order, so the one
    // that is judged is the one that goes.
    if (const auto order = findOrder(charID, paymentID); order && ServerClock::today() - order->day > ORDER_DAYS)
        removeOrder(charID, paymentID);
}
