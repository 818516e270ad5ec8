#include "localworld/game/Rankings.h"

#include "localworld/game/GameServer.h"
#include "server/EventConstants.h"
#include "server/FishingConstants.h"
#include "server/GuildConstants.h"
#include "server/LeaderboardConstants.h"
#include "server/PvPConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

Message leaderboardRow(const TimedEvent::Place& place) {
    constexpr int PLAYER_ROW = 0, GUILD_ROW = 1;
    Message row = place.player ? place.player->profile() : Message();
    if (!place.player)
        copyValues(place.guild->values, row, GUILD_INITIALS);
    return row.put(LEADERBOARD_DATA_ID, place.player ? place.player->id() : place.guild->id())
        .put(LEADERBOARD_DATA_TYPE, place.player ? PLAYER_ROW : GUILD_ROW)
        .put(LEADERBOARD_DATA_NAME, place.player ? place.player->name() : place.guild->values.get(GUILD_NAME))
        .put(LEADERBOARD_RANK, place.rank)
        .put(LEADERBOARD_VALUE, place.value);
}

}  // namespace

Messages leaderboardRows(const std::vector<TimedEvent::Place>& places) {
    Messages rows;
    for (const TimedEvent::Place& place : places)
        rows.push_back(leaderboardRow(place));
    return rows;
}

Message statueRecords(const GameServer& server) {
    constexpr std::size_t STATUES = 3;
    Message records;
    for (const auto& [type, key] :
         {std::pair{TimedEvent::PVP, PVP_EVENT_DATA}, {TimedEvent::FISHING, FISHING_EVENT_DATA}})
        if (const std::optional<TimedEvent> event = TimedEvent::previous(server, type)) {
            std::vector<TimedEvent::Place> best = event->players();
            best.resize(std::min(best.size(), STATUES));
            records.put(key, Message().put(EVENT_ID, event->id()).put(LEADERBOARD_LIST, leaderboardRows(best)));
        }
    return records;
}

}  // namespace world
