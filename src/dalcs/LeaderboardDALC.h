// The rankings of leaderboards and events.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/EventConstants.h"
#include "server/LeaderboardConstants.h"

// Builds the requests of LEADERBOARD_DALC, for a leaderboard by its id or for the ranking of an
// event.
class LeaderboardDALC : public BaseDALC<LEADERBOARD_DALC, LeaderboardCommand> {
public:
    using enum LeaderboardCommand;

    // Whether players or guilds are ranked.
    enum Type { TYPE_PLAYERS = 0, TYPE_GUILDS = 1, TYPE_GUILD_MEMBERS = 2 };

    static constexpr auto doGetList = request(GET_LIST, wire::LEADERBOARD_ID);
    static Ref<Request> doGetEvent(int eventType, int eventID, Type type = TYPE_PLAYERS) {
        // Type is an unscoped enum and converts to its number: doGetEvent(2, 7, TYPE_GUILDS)
        // stands for 2, 7 and 1.
        return request(GET_EVENT, wire::EVENT_TYPE, wire::EVENT_ID, wire::LEADERBOARD_TYPE)(eventType, eventID, type);
    }
};
