// The ranking of one event, with the player's own standing in it.
#pragma once

#include "model/event/EventCharacterData.h"
#include "model/leaderboard/LeaderboardData.h"
#include "server/EventConstants.h"

struct EventLeaderboardData {
    explicit EventLeaderboardData(const Message& page)
        : eventID(page.get(ServerConstants::EVENT_ID)),
          leaderboardList(LeaderboardData::listFromMessage(page)),
          eventData(page) {}

    int eventID;
    LeaderboardDatas leaderboardList;
    EventCharacterData eventData;
};
