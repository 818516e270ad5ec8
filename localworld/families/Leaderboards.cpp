// Rankings of everybody whom this world knows.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

Message list(const Request& request) {
    return Message().put(LEADERBOARD_ID, request.get(LEADERBOARD_ID)).put(LEADERBOARD_LIST, request.server.ranking());
}

Message event(const Request& request) {
    return Message()
        .put(EVENT_ID, request.get(EVENT_ID))
        .put(EVENT_TYPE, request.get(EVENT_TYPE))
        .put(EVENT_RANK, 0)
        .put(EVENT_POINTS, 0)
        .put(LEADERBOARD_LIST, request.server.ranking());
}

constexpr Command COMMANDS[] = {
    {LeaderboardCommand::GET_LIST, list},
    {LeaderboardCommand::GET_EVENT, event},
};

}  // namespace

Commands leaderboardCommands() {
    return COMMANDS;
}

}  // namespace world
