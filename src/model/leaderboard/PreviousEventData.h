// An event that is over and its leaders, as the server sends them with a room that has their statues.
#pragma once

#include <optional>

#include "model/event/EventRef.h"
#include "model/leaderboard/LeaderboardData.h"

struct PreviousEventData {
    // Empty if the record names no event, or one that the table of `type` does not have.
    static std::optional<PreviousEventData> fromMessage(EventRef::Type type, const Message& record);

    Ref<EventRef> eventRef;
    // The best first.
    LeaderboardDatas leaders;
};
