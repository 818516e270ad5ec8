/*
 * Requests daily rewards and applies the replies to the player. Both claims go through ask(),
 * whose callbacks update the stored quests or date and then pass the items to receiveItems(). The
 * due checks compare calendar days of the server clock.
 */
#include "ui/daily/DailyActions.h"

#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "model/character/Character.h"
#include "model/daily/DailyQuests.h"
#include "model/daily/DailyRewardBook.h"
#include "model/date/ServerClock.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/item/ItemListWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/story/DialogPopup.h"
#include "ui/story/Story.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// A missing date counts as before today, so a first claim is possible. Days are compared, not
// hours: a claim late in the evening does not block one just after the day changes.
bool isBeforeToday(const Character::Date& date) {
    return !date || ServerClock::dayOf(*date) < ServerClock::today();
}

void onDailyQuestLoot(const Message& reply) {
    if (reply.has(wire::DAILY_QUESTS))
        mine<DailyQuests>().setQuests(DailyQuests::listFromMessage(reply), false);
    // Items are optional in the reply; without them no reward is received, but the tutorial still
    // moves on.
    if (!ItemData::listFromMessage(reply).empty())
        receiveItems(
            reply, {.report = {{ECONOMY_TYPE_DAILY_QUEST_REWARD, ECONOMY_CONTEXT_DAILY_QUEST, CURRENCY_TYPE_EARNED}}});
    Tutorial::setState(Tutorial::DAILY_QUEST_BUTTON);
    Tutorial::setState(Tutorial::DAILY_QUEST_LOOT);
    checkTutorialChanges();
}

void receiveFishingReward(const Message& reply) {
    // The new date is stored first, so that doDailyFishingRewardCheck() no longer finds today's
    // reward due.
    me().setDailyFishingDate(Util::parseDate(reply.get(wire::CHARACTER_DAILY_FISHING_DATE)));
    receiveItems(reply,
                 {.report = {{ECONOMY_TYPE_DAILY_LOGIN_REWARD, ECONOMY_CONTEXT_DAILY_LOGIN, CURRENCY_TYPE_EARNED}}})
        ->on(Event::CLOSE, &me(), checkFishingWindowTutorial);
}

}  // namespace

bool isDailyRewardDue() {
    // The next day is the current ID plus one. With 28 days in the book, ID 27 still leads to day
    // 28, while ID 28 has nothing left.
    return me().dailyID() < DailyRewardBook::size() && DailyRewardBook::lookup(me().dailyID() + 1) &&
           isBeforeToday(me().dailyDate());
}

void doDailyQuestLoot(int questID) {
    ask(me(), CharacterDALC::doDailyQuestLoot(questID), {.apply = onDailyQuestLoot});
}

bool doDailyFishingRewardCheck() {
    if (Tutorial::hasPopup() || DialogManager::find<DialogPopup>() || !isBeforeToday(me().dailyFishingDate()))
        return false;
    showStoryOnce(DialogBook::lookup(VariableBook::fishingDailyDialog()), &me(), [] {
        ask(me(), holdCheckChain(CharacterDALC::doDailyFishingReward()), {.apply = receiveFishingReward});
    });
    // True means that the story step was started; the reward itself arrives later, with the reply.
    return true;
}
