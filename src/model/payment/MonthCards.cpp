#include "model/payment/MonthCards.h"

#include "model/character/Character.h"
#include "model/character/CharacterMonthCardData.h"
#include "model/date/ServerClock.h"
#include "model/utility/SaveState.h"
#include "model/utility/Times.h"

namespace {

// Since 1970.
int today() {
    return int(ServerClock::now() / Util::DAY_MILLISECONDS);
}

}  // namespace

MonthCardStatus getCharacterMonthCardStatus(const std::string& paymentID) {
    const std::int64_t now = ServerClock::now();
    for (const CharacterMonthCardData& card : me().monthCards())
        if (card.paymentID == paymentID && card.timeoutDate > now)
            return card.lastgotDate && Util::localDay(*card.lastgotDate) == Util::localDay(now)
                       ? MonthCardStatus::ALREADY_REWARDED
                       : MonthCardStatus::CAN_REWARD;
    return MonthCardStatus::NONE;
}

void updateCharacterMonthCards(const Message& reply) {
    const CharacterMonthCardData card(reply);
    std::vector<CharacterMonthCardData> cards = me().monthCards();
    if (const auto known = std::ranges::find(cards, card.paymentID, &CharacterMonthCardData::paymentID);
        known != cards.end())
        *known = card;
    else
        cards.push_back(card);
    me().setMonthCards(std::move(cards));
}

void addMonthCardOrder(int charID, const std::string& paymentID) {
    SaveState::Texts orders = saveState().getOrderedMonthCards(charID);
    orders.push_back(paymentID);
    saveState().setOrderedMonthCards(charID, orders);
    saveState().setMonthCardOrderDay(charID, today());
}

void confirmMonthCardOrder(int charID, const std::string& paymentID) {
    if (!hasMonthCardOrder(charID, paymentID))
        addMonthCardOrder(charID, paymentID);
}

// Of two orders for the same card, one stays.
void removeMonthCardOrder(int charID, const std::string& paymentID) {
    SaveState::Texts orders = saveState().getOrderedMonthCards(charID);
    if (const auto order = std::ranges::find(orders, paymentID); order != orders.end())
        orders.erase(order);
    saveState().setOrderedMonthCards(charID, orders);
}

void removeOldMonthCardOrder(int charID, const std::string& paymentID) {
    if (today() - saveState().getMonthCardOrderDay(charID) > MONTH_CARD_ORDER_DAYS)
        removeMonthCardOrder(charID, paymentID);
}

bool hasMonthCardOrder(int charID, const std::string& paymentID) {
    return std::ranges::count(saveState().getOrderedMonthCards(charID), paymentID) > 0;
}

std::set<std::string> getMonthCardOrders(int charID) {
    if (const std::string paid = saveState().getPaidMonthCard(charID); !paid.empty()) {
        confirmMonthCardOrder(charID, paid);
        saveState().setPaidMonthCard(charID, {});
    }
    const SaveState::Texts orders = saveState().getOrderedMonthCards(charID);
    return {orders.begin(), orders.end()};
}
