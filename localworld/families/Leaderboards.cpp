// Rankings of everybody whom this world knows.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

// By level.
Messages ranking(const GameServer& server) {
    std::vector<const Player*> players;
    for (const auto& player : server.players())
        players.push_back(player.get());
    std::ranges::stable_sort(players, std::greater(),
                             [](const Player* player) { return player->get(CHARACTER_LEVEL); });
    Messages entries;
    for (const Player* player : players)
        entries.push_back(player->profile()
                              .put(LEADERBOARD_DATA_ID, player->id())
                              .put(LEADERBOARD_DATA_TYPE, 0)
                              .put(LEADERBOARD_DATA_NAME, player->name())
                              .put(LEADERBOARD_RANK, int(entries.size()) + 1)
                              .put(LEADERBOARD_VALUE, player->get(CHARACTER_LEVEL)));
    return entries;
}

Message list(const Request& request) {
    return Message().put(LEADERBOARD_ID, request.get(LEADERBOARD_ID)).put(LEADERBOARD_LIST, ranking(request.server));
}

Message event(const Request& request) {
    return Message()
        .put(EVENT_ID, request.get(EVENT_ID))
        .put(EVENT_TYPE, request.get(EVENT_TYPE))
        .put(EVENT_RANK, 0)
        .put(EVENT_POINTS, 0)
        .put(LEADERBOARD_LIST, ranking(request.server));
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
