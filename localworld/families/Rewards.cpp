// What a player is given: for adverts and for real money.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

Message give(const Request& request, const Items& items) {
    request.player().give(items);
    return listOf(items);
}

// The next advert comes in a minute.
Message skipAdvert(const Request& request) {
    request.player().put(CHARACTER_AD_MILLISECONDS, -60'000);
    Message answer;
    copyValues(request.player().values, answer, CHARACTER_AD_MILLISECONDS, CHARACTER_AD_ITEM);
    return answer;
}

Message advertReward(const Request& request) {
    const Item reward(request.player().get(CHARACTER_AD_ITEM));
    return skipAdvert(request).add(give(request, {reward}));
}

Message someItem(const Request& request) {
    return give(request, request.server.loot(1));
}

// What the client shows once more, it gets once more.
Message doubleLoot(const Request& request) {
    Items items = itemsOf(request.message);
    std::erase_if(items, [&](const Item& item) { return !request.server.rules().item(item) || item.quantity < 1; });
    return give(request, items);
}

// With absolute quantities.
Message inventory(const Request& request) {
    return Message().put(ITEM_LIST, request.player().get(CHARACTER_INVENTORY));
}

Message startOffer(const Request& request) {
    request.player().put(CHARACTER_NBP_DATE, dateFromNow());
    return Message().put(CHARACTER_NBP_DATE, request.player().get(CHARACTER_NBP_DATE));
}

Message monthCard(const Request& request, bool claimed) {
    constexpr int DAY = 24 * 3600;
    const std::string& payment = request.get(MONTHCARD_PAYMENT_ID);
    Messages cards = request.player().get(MONTHCARDS);
    auto card = std::ranges::find_if(cards, [&](const Message& c) { return c.get(MONTHCARD_PAYMENT_ID) == payment; });
    if (card == cards.end() && claimed)
        throw Refusal{ErrorCode::DONT_OWN_ITEM};
    if (card == cards.end())
        card = cards.insert(card, Message()
                                      .put(MONTHCARD_PAYMENT_ID, payment)
                                      .put(MONTHCARD_TIMEOUT_DATE, dateFromNow(30 * DAY))
                                      .put(MONTHCARD_LASTGOT_DATE, dateFromNow(-DAY)));
    if (claimed)
        card->put(MONTHCARD_LASTGOT_DATE, dateFromNow());
    const Message answer = *card;
    request.player().put(MONTHCARDS, std::move(cards));
    return answer;
}

Message activateMonthCard(const Request& request) {
    return monthCard(request, false);
}

Message claimMonthCard(const Request& request) {
    return monthCard(request, true).add(give(request, {{CREDITS, CURRENCY, 20}}));
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::AD_REWARD, advertReward},
    {CharacterCommand::AD_SKIP, skipAdvert},
    {CharacterCommand::AD_REWARD_SHOPITEM, someItem},
    {CharacterCommand::AD_REWARD_DUNGEON, doubleLoot},
    {CharacterCommand::INVENTORY_CHECK, inventory},
    {CharacterCommand::NBP_CHECK, startOffer},
    {CharacterCommand::ACTIVE_MONTH_CARD, activateMonthCard},
    {CharacterCommand::GET_MONTH_CARD_REWARD, claimMonthCard},
};

}  // namespace

Commands rewardCommands() {
    return COMMANDS;
}

}  // namespace world
