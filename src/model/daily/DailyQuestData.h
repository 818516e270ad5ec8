// How far the player is with one of the quests of the day.
#pragma once

#include "server/ServerConstants.h"

struct DailyQuestData {
    explicit DailyQuestData(const Message& message)
        : id(message.get(ServerConstants::DAILY_QUEST_ID)),
          progress(message.get(ServerConstants::DAILY_QUEST_PROGRESS)),
          completed(message.get(ServerConstants::DAILY_QUEST_COMPLETED)),
          looted(message.get(ServerConstants::DAILY_QUEST_LOOTED)) {}

    int id;
    int progress;
    // Done, and paid for.
    bool completed, looted;
};
