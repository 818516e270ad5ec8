#include "model/payment/MonthCards.h"

#include "model/character/Character.h"
#include "model/character/CharacterMonthCardData.h"
#include "model/date/ServerClock.h"

MonthCardStatus getCharacterMonthCardStatus(const std::string& paymentID) {
    const std::int64_t now = ServerClock::now();
    for (const CharacterMonthCardData& card : me().monthCards())
        if (card.paymentID == paymentID && card.timeoutDate > now)
            return card.lastgotDate && ServerClock::dayOf(*card.lastgotDate) == ServerClock::today()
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
