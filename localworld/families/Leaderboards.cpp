// The standing rankings of the town's board, and those of events.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Rankings.h"
#include "server/CharacterConstants.h"
#include "server/EventConstants.h"
#include "server/GuildConstants.h"
#include "server/LeaderboardConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

using Places = std::vector<TimedEvent::Place>;

// Residents never travel: their stars follow from the level.
int starsOf(const Player& player) {
    return player.resident ? player.get(CHARACTER_LEVEL) * 2 / 3 + player.id() % 4 : player.stars();
}

// `by` is the "ranks" attribute of a board's row.
Places standingRanking(const GameServer& server, std::string_view by) {
    Places places;
    if (by == "guilds") {
        for (const auto& [id, guild] : server.guilds) {
            int levels = 0;
            for (const auto& [member, rank] : guild.ranks)
                levels += server.find(member)->get(CHARACTER_LEVEL);
            places.push_back({nullptr, &guild, 0, levels});
        }
    } else {
        for (const auto& player : server.players())
            places.push_back(
                {player.get(), nullptr, 0, by == "stars" ? starsOf(*player) : player->get(CHARACTER_LEVEL)});
    }
    std::erase_if(places, [](const TimedEvent::Place& place) { return place.value == 0; });
    return TimedEvent::inRankOrder(std::move(places));
}

Message getBoard(const Request& request) {
    const int id = request.get(LEADERBOARD_ID);
    Places places;
    for (const pugi::xml_node board : request.server.rules().book("LeaderboardBook").child("leaderboards").children())
        if (Rules::placeOf(board) == id)
            places = standingRanking(request.server, board.attribute("ranks").value());
    return Message().put(LEADERBOARD_ID, id).put(LEADERBOARD_LIST, leaderboardRows(places));
}

Places eventRanking(const TimedEvent& event, int board, const Player& player) {
    enum { PLAYERS, GUILDS, GUILD_MEMBERS };
    if (board == GUILD_MEMBERS && !player.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    return board == GUILDS ? event.guilds() : event.players(board == GUILD_MEMBERS ? player.guild : nullptr);
}

// The rank of the player's own standing is the one in the list that is sent.
Message getEventBoard(const Request& request) {
    const std::optional<TimedEvent> event =
        TimedEvent::find(request.server, request.get(EVENT_TYPE), request.get(EVENT_ID));
    if (!event)
        throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
    const Places places = eventRanking(*event, request.get(LEADERBOARD_TYPE), request.player());
    Message page = event->standing(request.player());
    for (const TimedEvent::Place& place : places)
        if (place.player == &request.player())
            page.put(EVENT_RANK, place.rank);
    return page.put(EVENT_ID, event->id())
        .put(EVENT_TYPE, event->type())
        .put(LEADERBOARD_LIST, leaderboardRows(places));
}

constexpr Command LEADERBOARD_COMMANDS[] = {
    {LeaderboardCommand::GET_LIST, getBoard},
    {LeaderboardCommand::GET_EVENT, getEventBoard},
};

}  // namespace

Commands leaderboardCommands() {
    return LEADERBOARD_COMMANDS;
}

}  // namespace world
