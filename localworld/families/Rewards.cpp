// What a player is given: for coming every day, for quests and adverts, and for real money.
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

// After the last day it begins anew.
Message dailyReward(const Request& request) {
    Player& player = request.player();
    const pugi::xml_node book = request.server.rules().book("DailyRewardBook");
    const auto rewardOf = [&](int day) {
        return book.find_child_by_attribute("daily", "day", std::to_string(day).c_str());
    };
    int day = player.get(CHARACTER_DAILY_ID) + 1;
    if (!rewardOf(day))
        day = 1;
    player.put(CHARACTER_DAILY_ID, day).put(CHARACTER_DAILY_DATE, dateFromNow());
    Message answer = give(request, Rules::stacks(rewardOf(day).child("items")));
    copyValues(player.values, answer, CHARACTER_DAILY_ID, CHARACTER_DAILY_DATE);
    return answer;
}

Message dailyFishingReward(const Request& request) {
    request.player().put(CHARACTER_DAILY_FISHING_DATE, dateFromNow());
    return give(request, request.server.loot(2))
        .put(CHARACTER_DAILY_FISHING_DATE, request.player().get(CHARACTER_DAILY_FISHING_DATE));
}

// One of each, until they are all there.
Message addQuest(const Request& request) {
    Player& player = request.player();
    Messages quests = player.get(DAILY_QUESTS);
    const auto rows = request.server.rules().book("DailyQuestBook").children("quest");
    if (int(quests.size()) < std::distance(rows.begin(), rows.end()))
        quests.push_back(Message()
                             .put(DAILY_QUEST_ID, int(quests.size()))
                             .put(DAILY_QUEST_PROGRESS, 0)
                             .put(DAILY_QUEST_COMPLETED, false)
                             .put(DAILY_QUEST_LOOTED, false));
    player.put(DAILY_QUESTS, quests);
    GameServer::tell(player, GAME_DALC, GameCommand::DAILY_QUESTS_UPDATE, Message().put(DAILY_QUESTS, quests));
    return {};
}

Message lootQuest(const Request& request) {
    Player& player = request.player();
    const int id = request.get(DAILY_QUEST_ID);
    Messages quests = player.get(DAILY_QUESTS);
    const auto quest = std::ranges::find_if(quests, [&](const Message& q) { return q.get(DAILY_QUEST_ID) == id; });
    if (quest == quests.end() || !quest->get(DAILY_QUEST_COMPLETED) || quest->get(DAILY_QUEST_LOOTED))
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    quest->put(DAILY_QUEST_LOOTED, true);
    player.put(DAILY_QUESTS, quests);
    pugi::xml_node row = request.server.rules().book("DailyQuestBook").child("quest");
    for (int i = 0; i < id; i++)
        row = row.next_sibling("quest");
    return give(request, Rules::stacks(row)).put(DAILY_QUESTS, quests);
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

Message offerwall(const Request& request) {
    return Message()
        .put(OFFERWALL_CREDITS, 0)
        .put(CHARACTER_GOLD, request.player().get(CHARACTER_GOLD))
        .put(CHARACTER_CREDITS, request.player().get(CHARACTER_CREDITS));
}

Message itemReward(const Request& request) {
    pugi::xml_node row = request.server.rules().variables("rewards").child("item");
    for (int i = 0; i < request.get(ITEM_REWARD_ID) && row; i++)
        row = row.next_sibling("item");
    if (!row)
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    return give(request, {Rules::stack(row)});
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
    {CharacterCommand::DAILY_REWARD, dailyReward},
    {CharacterCommand::DAILY_FISHING_REWARD, dailyFishingReward},
    {CharacterCommand::DAILY_QUEST_CHECK, addQuest},
    {CharacterCommand::AD_REWARD_DAILYQUEST, addQuest},
    {CharacterCommand::DAILY_QUEST_LOOT, lootQuest},
    {CharacterCommand::AD_REWARD, advertReward},
    {CharacterCommand::AD_SKIP, skipAdvert},
    {CharacterCommand::AD_REWARD_SHOPITEM, someItem},
    {CharacterCommand::AD_REWARD_DUNGEON, doubleLoot},
    {CharacterCommand::INVENTORY_CHECK, inventory},
    {CharacterCommand::NBP_CHECK, startOffer},
    {CharacterCommand::CHECK_OFFERWALL, offerwall},
    {CharacterCommand::ITEM_REWARD, itemReward},
    {CharacterCommand::ACTIVE_MONTH_CARD, activateMonthCard},
    {CharacterCommand::GET_MONTH_CARD_REWARD, claimMonthCard},
};

}  // namespace

Commands rewardCommands() {
    return COMMANDS;
}

}  // namespace world
