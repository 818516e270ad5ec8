/*
 * Answers for two sets of month cards. The active ones belong to the character and are renewed
 * from server replies. The paid ones are dated texts in the saved state, which lose their day when
 * they are handed out.
 */
#include "model/payment/MonthCards.h"

#include <fmt/format.h>

#include "model/character/Character.h"
#include "model/character/CharacterMonthCardData.h"
#include "model/date/ServerClock.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"

namespace {

// A server that has refused a card for so long will not know of the payment any more.
constexpr int PAID_DAYS = 14;

// A paid card is stored as "20449 ormsgate.lamp30": the day of the payment, and the product.
std::string productOf(const std::string& card) {
    // A text without a space comes back whole, because npos + 1 wraps around to 0.
    return card.substr(card.find(' ') + 1);
}

bool isGivenUp(const std::string& card) {
    // A card of day 20449 is kept through day 20463 and given up from day 20464 on.
    return ServerClock::today() - Util::parseInteger(card.substr(0, card.find(' '))) > PAID_DAYS;
}

}  // namespace

MonthCardStatus getCharacterMonthCardStatus(const std::string& paymentID) {
    const std::int64_t now = ServerClock::getDate();
    // An expired card is passed over and does not end the search, so a later one with the same
    // product id still counts.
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

std::vector<std::string> getPaidMonthCards(int charID) {
    std::vector<std::string> cards = saveState().getPaidMonthCards(charID);
    // This needs the day in each text, so it must run before productOf() strips it. The saved
    // state is written only if a card was dropped.
    if (std::erase_if(cards, isGivenUp))
        saveState().setPaidMonthCards(charID, cards);
    std::ranges::transform(cards, cards.begin(), productOf);
    return cards;
}

void addPaidMonthCard(int charID, const std::string& paymentID) {
    saveState().changePaidMonthCards(charID, [&](SaveState::Texts& cards) {
        cards.push_back(fmt::format("{} {}", ServerClock::today(), paymentID));
    });
}

void removePaidMonthCard(int charID, const std::string& paymentID) {
    saveState().changePaidMonthCards(charID, [&](SaveState::Texts& cards) {
        // Compares the product alone and takes the first match, which is the oldest because new
        // cards go to the end. A product paid for twice keeps its other entry.
        const auto card = std::ranges::find(cards, paymentID, productOf);
        if (card != cards.end())
            cards.erase(card);
    });
}
