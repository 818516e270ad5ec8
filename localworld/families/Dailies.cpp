// The daily reward, daily quests, the daily fishing reward, and one-time gifts.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Quests.h"
#include "localworld/game/Rows.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct Dailies {
    static constexpr const char* NAME = "dailies";
    void keep(Archive& archive) { archive("questDate", questDate)("nextQuest", nextQuest)("gifts", gifts); }

    // When quests were last handed out, and the row that comes next.
    std::string questDate;
    int nextQuest = 0;
    // The ids of the rewards that have been claimed.
    std::set<int> gifts;
};

Message grant(Player& player, const Items& items) {
    return listOf(player.give(items));
}

void claimToday(Player& player, StringKey date) {
    if (isToday(dateOf(player.get(date))))
        throw Refusal{ErrorCode::EVENT_ALREADY_LOOTED};
    player.put(date, dateFromNow());
}

// After the last day the calendar begins anew.
Message dailyReward(const Request& request) {
    Player& player = request.player();
    const pugi::xml_node book = request.server.rules().book("DailyRewardBook");
    const auto rewardOf = [&](int day) {
        return book.find_child_by_attribute("daily", "day", std::to_string(day).c_str());
    };
    claimToday(player, CHARACTER_DAILY_DATE);
    const int day = player.get(CHARACTER_DAILY_ID) + 1;
    player.put(CHARACTER_DAILY_ID, rewardOf(day + 1) ? day : 0);
    Message answer = grant(player, Rules::stacks(rewardOf(day).child("items")));
    copyValues(player.values, answer, CHARACTER_DAILY_ID, CHARACTER_DAILY_DATE);
    return answer;
}

Message dailyFishingReward(const Request& request) {
    constexpr int BAIT_OF_THE_DAY = 1, PIECES = 5;
    Player& player = request.player();
    claimToday(player, CHARACTER_DAILY_FISHING_DATE);
    Items gifts{{BAIT_OF_THE_DAY, BAIT, PIECES}};
    // A beginner also gets the plainest rod and bobber.
    for (const Item& gear : {Item{21, EQUIPMENT}, Item{1, BOBBER}})
        if (player.quantity(gear) == 0)
            gifts.push_back(gear);
    return grant(player, gifts).put(CHARACTER_DAILY_FISHING_DATE, player.get(CHARACTER_DAILY_FISHING_DATE));
}

Message itemReward(const Request& request) {
    const int id = request.get(ITEM_REWARD_ID);
    const pugi::xml_node row = rowAt(request.server.rules().variables("rewards"), "item", id);
    const auto date = [&](const char* name) { return dateOf(row.attribute(name).value()); };
    if (!row)
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    if (row.attribute("endDate") && (now() < date("startDate") || now() > date("endDate")))
        throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
    if (!request.player().state<Dailies>().gifts.insert(id).second)
        throw Refusal{ErrorCode::EVENT_ALREADY_LOOTED};
    return grant(request.player(), {Rules::stack(row)});
}

auto findQuest(Messages& quests, int id) {
    return std::ranges::find_if(quests, [id](const Message& quest) { return quest.get(DAILY_QUEST_ID) == id; });
}

// The rows take turns. Nobody holds a quest twice, or more than the limit.
void addQuests(const Rules& rules, Player& player, int count) {
    const int kinds = rowCount(rules.book("DailyQuestBook"), "quest");
    Messages quests = player.get(DAILY_QUESTS);
    const int wanted = std::min({int(quests.size()) + count, rules.variable("dailyQuestLimit"), kinds});
    for (int& next = player.state<Dailies>().nextQuest; int(quests.size()) < wanted; next = (next + 1) % kinds)
        if (findQuest(quests, next) == quests.end())
            quests.push_back(Message()
                                 .put(DAILY_QUEST_ID, next)
                                 .put(DAILY_QUEST_PROGRESS, 0)
                                 .put(DAILY_QUEST_COMPLETED, false)
                                 .put(DAILY_QUEST_LOOTED, false));
    player.put(DAILY_QUESTS, std::move(quests));
}

void addTodaysQuests(const Rules& rules, Player& player) {
    if (!isToday(dateOf(std::exchange(player.state<Dailies>().questDate, dateFromNow()))))
        addQuests(rules, player, rules.variable("dailyQuestGain"));
}

void pushQuests(const Player& player) {
    GameServer::tell(player, GAME_DALC, GameCommand::DAILY_QUESTS_UPDATE,
                     Message().put(DAILY_QUESTS, player.get(DAILY_QUESTS)));
}

Message checkQuests(const Request& request) {
    addTodaysQuests(request.server.rules(), request.player());
    pushQuests(request.player());
    return {};
}

Message advertQuest(const Request& request) {
    addQuests(request.server.rules(), request.player(), 1);
    pushQuests(request.player());
    return {};
}

Message lootQuest(const Request& request) {
    Player& player = request.player();
    const int id = request.get(DAILY_QUEST_ID);
    Messages quests = player.get(DAILY_QUESTS);
    const auto quest = findQuest(quests, id);
    if (quest == quests.end() || !quest->get(DAILY_QUEST_COMPLETED))
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    quests.erase(quest);
    player.put(DAILY_QUESTS, quests);
    const pugi::xml_node row = rowAt(request.server.rules().book("DailyQuestBook"), "quest", id);
    return grant(player, Rules::stacks(row)).put(DAILY_QUESTS, quests);
}

void handOutQuests(GameServer& server, Player& player, Message& record) {
    addTodaysQuests(server.rules(), player);
    copyValues(player.values, record, DAILY_QUESTS);
}

// The veteran has today's quests, and opened his welcome gift long ago.
void seasonDailies(GameServer& server, Player& player) {
    player.state<Dailies>().questDate = dateFromNow();
    for (Item item : server.rules().all(CONSUMABLE))
        if (server.rules().item(item).attribute("forceConsume").as_bool() && player.quantity(item) > 0)
            player.take({{item.id, item.type, player.quantity(item)}});
}

std::string doDeed(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    int quest = -1, times = 0;
    words >> quest >> times;
    countDeed(server, player, Deed(quest), std::max(times, 1));
    return "";
}

const Feature DAILIES({.season = seasonDailies,
                       .login = handOutQuests,
                       .commands = {{"deed", "PLAYER QUEST TIMES", "counts toward a daily quest", doDeed}}});

constexpr Command COMMANDS[] = {
    {CharacterCommand::DAILY_REWARD, dailyReward},      {CharacterCommand::DAILY_FISHING_REWARD, dailyFishingReward},
    {CharacterCommand::DAILY_QUEST_CHECK, checkQuests}, {CharacterCommand::AD_REWARD_DAILYQUEST, advertQuest},
    {CharacterCommand::DAILY_QUEST_LOOT, lootQuest},    {CharacterCommand::ITEM_REWARD, itemReward},
};

}  // namespace

void countDeed(const GameServer& server, Player& player, Deed deed, int times) {
    Messages quests = player.get(DAILY_QUESTS);
    const auto quest = findQuest(quests, int(deed));
    if (quest == quests.end() || quest->get(DAILY_QUEST_COMPLETED))
        return;
    const int amount = rowAt(server.rules().book("DailyQuestBook"), "quest", int(deed)).attribute("amount").as_int();
    const int progress = quest->get(DAILY_QUEST_PROGRESS) + std::min(times, amount - quest->get(DAILY_QUEST_PROGRESS));
    quest->put(DAILY_QUEST_PROGRESS, progress).put(DAILY_QUEST_COMPLETED, progress >= amount);
    player.put(DAILY_QUESTS, std::move(quests));
    pushQuests(player);
}

Commands dailyCommands() {
    return COMMANDS;
}

}  // namespace world
