/*
 * Reads events from the rules' tables and keeps their scores in the world's state. A TimedEvent is
 * only a view of a table row, so copies of it share one Ledger, found by type and id. Every access
 * to scores goes through ledger(), which makes, renews and seeds the entry as needed, even when
 * somebody merely looks at a ranking. Points flow in through score(), and players() and guilds()
 * build the rankings afresh from them at each call. At the end due() reports that loot is owed,
 * and close() must follow once it is set aside.
 */
#include "localworld/game/TimedEvent.h"

#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/game/Bonuses.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "server/CharacterConstants.h"
#include "server/EventConstants.h"
#include "server/RunConstants.h"

namespace world {

using namespace ServerConstants;

struct TimedEvent::Ledger {
    void keep(Archive& archive) { archive("scores", scores)("seeded", seeded)("closed", closed)("season", season); }

    // By the players' ids.
    std::map<int, Score> scores;
    // The first is set once the residents have their scores, the second once the event is settled.
    // Assigning an empty Ledger clears both, and its season of 0 marks it as not yet stamped.
    bool seeded = false, closed = false;
    // When the season began in which the event runs.
    std::time_t season = 0;
};

// The key needs the type as well as the id, since each type has a book of its own in which the
// same id may occur.
struct TimedEvent::Ledgers {
    static constexpr const char* NAME = "events";
    void keep(Archive& archive) { archive("byEvent", byEvent); }

    // By type and id.
    std::map<std::pair<int, int>, Ledger> byEvent;
};

namespace {

struct EventKind {
    Family family;
    const char *book, *costAttribute;
    int currency;
    // What a standing reports besides rank and points.
    bool highest, difficulty, guild;
};

// The rows must stand in the order of TimedEvent::Type, because eventKindOf() and typeOf() convert
// between position and type by counting from PVP: INVASION is 5 and so the row at index 4.
constexpr EventKind EVENT_KINDS[] = {{PVP_DALC, "PvPEventBook", "tickets", TICKETS, false, false, false},
                                     {RIFT_DALC, "RiftEventBook", "tokens", TOKENS, true, true, false},
                                     {GAUNTLET_DALC, "GauntletEventBook", "tokens", TOKENS, true, true, false},
                                     {GVG_DALC, "GvGEventBook", "badges", BADGES, false, false, true},
                                     {INVASION_DALC, "InvasionEventBook", "badges", BADGES, true, true, false},
                                     {FISHING_DALC, "FishingEventBook", "", 0, true, false, false},
                                     {GVE_DALC, "GvEEventBook", "badges", BADGES, true, true, true}};

// Takes only PVP to GVE. all() tests a number from outside before it asks here.
const EventKind& eventKindOf(int type) {
    return EVENT_KINDS[type - TimedEvent::PVP];
}

}  // namespace

// Ranks run on without shared places: the values 50, 80, 80 become 80 with rank 1, 80 with rank 2
// and 50 with rank 3.
std::vector<TimedEvent::Place> TimedEvent::inRankOrder(std::vector<Place> places) {
    std::ranges::stable_sort(places, std::greater(), &Place::value);
    int rank = 0;
    for (Place& place : places)
        place.rank = ++rank;
    return places;
}

TimedEvent::Type TimedEvent::typeOf(const Request& request) {
    // The position in the table plus PVP: GAUNTLET_DALC is at index 2, which gives 3. The
    // request's family must be one of the table's.
    return Type(PVP + (std::ranges::find(EVENT_KINDS, Family(request.get(DALC_ID)), &EventKind::family) - EVENT_KINDS));
}

std::vector<TimedEvent> TimedEvent::all(const GameServer& server, int type) {
    std::vector<TimedEvent> events;
    if (type >= PVP && type <= GVE)
        for (const pugi::xml_node row : server.rules().book(eventKindOf(type).book).child("events").children("event"))
            events.push_back({server, Type(type), row});
    return events;
}

std::optional<TimedEvent> TimedEvent::find(const GameServer& server, int type, int id) {
    for (const TimedEvent& event : all(server, type))
        if (event.id() == id)
            return event;
    return {};
}

// An event runs from its startDate up to, but not including, its endDate. If two overlap, the
// earlier row wins.
std::optional<TimedEvent> TimedEvent::current(const GameServer& server, int type) {
    for (const TimedEvent& event : all(server, type))
        if (event.started() && !event.ended())
            return event;
    return {};
}

std::optional<TimedEvent> TimedEvent::previous(const GameServer& server, int type) {
    const auto end = [](const TimedEvent& event) { return dateOf(event._row.attribute("endDate").value()); };
    std::optional<TimedEvent> last;
    // Of two events with the same end, the earlier row is kept, since only a later end replaces
    // it.
    for (const TimedEvent& event : all(server, type))
        if (event.ended() && (!last || end(event) > end(*last)))
            last = event;
    return last;
}

TimedEvent TimedEvent::running(const GameServer& server, int type) {
    if (const std::optional<TimedEvent> event = current(server, type))
        return *event;
    throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
}

bool TimedEvent::started() const {
    return dateOf(_row.attribute("startDate").value()) <= now();
}

bool TimedEvent::ended() const {
    return dateOf(_row.attribute("endDate").value()) <= now();
}

pugi::xml_node TimedEvent::bonus(int bonusID) const {
    // The bonuses hang beside the events in the same book, hence two steps up from the row. For -1
    // the empty node is returned, and its missing attributes give the callers their defaults:
    // multiplier 1 and one roll.
    const pugi::xml_node row = Rules::child(_row.parent().parent().child("bonuses"), "bonus", bonusID);
    if (!row && bonusID != -1)
        throw Refusal{ErrorCode::INVALID_COST};
    return row;
}

int TimedEvent::multiplier(int bonusID) const {
    return bonus(bonusID).attribute("multiplier").as_int(1);
}

Items TimedEvent::cost(int bonusID) const {
    const EventKind& kind = eventKindOf(_type);
    // A price of 2 with a multiplier of 3 costs 6. A row without the attribute counts as a price
    // of 1.
    return {{kind.currency, CURRENCY, _row.attribute(kind.costAttribute).as_int(1) * multiplier(bonusID)}};
}

Items TimedEvent::spoils(const Player& player, int bonusID) const {
    const pugi::xml_node row = bonus(bonusID);
    int rolls = row.attribute("rolls").as_int(1) + int(Rules::modifier(row, "lootrolls"));
    // Magic find is the chance of one more find.
    const double luck = Rules::modifier(row, "magicfind") + Bonuses(_server->rules(), player).total("magicfind");
    // A luck of 0.25 adds a roll in 25 of 100 cases. From 1 upward it is certain, but it is still
    // only one roll.
    if (_server->random(100) < 100 * luck)
        ++rolls;
    return drawLoot(*_server, rolls, player.get(CHARACTER_ZONE_COMPLETED) + 1);
}

void TimedEvent::admitMember(const Player& player, bool confirmed) const {
    if (!player.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    if (!confirmed && !ledger().scores.contains(player.id()))
        throw Refusal{ErrorCode::ENTER_GUILD_EVENT_CONFIRM};
    // Having an entry is what marks a player as admitted, so one with no points is made here. An
    // existing score is left as it is.
    ledger().scores.try_emplace(player.id());
}

int TimedEvent::difficultyStep() const {
    // Never below 1, because the step is used as a divisor.
    return _type == GVE ? std::max(1, _server->rules().variable("gveEventDifficultyIntervals")) : 1;
}

// A strong player need not climb from the bottom.
int TimedEvent::offeredDifficulty(const Player& player) const {
    const int step = difficultyStep();
    // With a step of 5, a best result of 12 and level 40, the larger of 12 and 20 counts: 20 / 5 +
    // 1 is 5 steps, so 25 is offered.
    return (std::max(scoreOf(player).highest, player.get(CHARACTER_LEVEL) / 2) / step + 1) * step;
}

int TimedEvent::chosenDifficulty(const Request& request) const {
    const int difficulty = request.get(EVENT_DIFFICULTY);
    if (difficulty < 1 || difficulty > offeredDifficulty(request.player()) || difficulty % difficultyStep() != 0)
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    return difficulty;
}

// Follows from the level and the ids, so that a world's random numbers do not depend on who has looked at a ranking.
TimedEvent::Score TimedEvent::residentScore(const Player& resident) const {
    // For ids that are not negative, the form lies between 2 below the level and 6 above it. Level
    // 20, resident 4, event 2 and type RIFT give 44 % 9 = 8, so a form of 26, 364 points and a
    // highest of 17.
    const int form = resident.get(CHARACTER_LEVEL) + (resident.id() * 7 + id() * 5 + _type * 3) % 9 - 2;
    if (_type == FISHING)
        return {.points = form * form * 3 + form * 37, .highest = 80 + form * 23};
    return {.points = form * form / 2 + form, .highest = form * 2 / 3};
}

// An event that was closed runs again, from the beginning, when the world starts a new season.
TimedEvent::Ledger& TimedEvent::ledger() const {
    Ledger& ledger = _server->state<Ledgers>().byEvent[{_type, id()}];
    // The order matters: a ledger emptied here must still be stamped and seeded below. One of an
    // earlier season that is not closed stays untouched, because its loot is still owed.
    if (ledger.closed && !ended())
        ledger = {};
    if (ledger.season == 0)
        ledger.season = _server->season();
    // Before the start the flag is not touched, so seeding happens at the first access after it,
    // and once per ledger. Residents without a guild get no score in events of guilds.
    if (started() && !std::exchange(ledger.seeded, true))
        for (const auto& player : _server->players())
            if (player->resident && (player->guild || !eventKindOf(_type).guild))
                ledger.scores[player->id()] = residentScore(*player);
    return ledger;
}

void TimedEvent::score(const Player& player, int points, int result) const {
    if (ended())
        return;
    Score& score = ledger().scores[player.id()];
    // Points stop at 0: 30 points and a loss of 50 leave 0, not -20.
    score = {.points = std::max(0, score.points + points), .highest = std::max(score.highest, result)};
}

TimedEvent::Score TimedEvent::scoreOf(const Player& player) const {
    const std::map<int, Score>& scores = ledger().scores;
    // Looks without inserting, as an entry made by mere reading would pass for an admission in
    // admitMember().
    const auto found = scores.find(player.id());
    return found == scores.end() ? Score() : found->second;
}

std::vector<TimedEvent::Place> TimedEvent::players(const Guild* guild) const {
    const EventKind& kind = eventKindOf(_type);
    // Events that report a highest result rank by it unless their row says "points". Those of
    // guilds rank by points in any case, as guilds() adds points up.
    const bool byHighest = kind.highest && !kind.guild && std::string_view(_row.attribute("type").value()) != "points";
    std::vector<Place> places;
    // The map goes by id, so of equal values the lower id ranks first. Points decide who is listed
    // at all, even where the highest result is the value.
    for (const auto& [playerID, score] : ledger().scores)
        if (const Player* player = _server->find(playerID); player && score.points > 0)
            if (!guild || player->guild == guild)
                places.push_back({player, nullptr, 0, byHighest ? score.highest : score.points});
    return inRankOrder(std::move(places));
}

std::vector<TimedEvent::Place> TimedEvent::guilds() const {
    std::vector<Place> places;
    // By reference, because the guild's address is what players() compares and what the Place
    // keeps.
    for (const auto& [guildID, guild] : _server->guilds) {
        int points = 0;
        for (const Place& member : players(&guild))
            points += scoreOf(*member.player).points;
        if (points > 0)
            places.push_back({nullptr, &guild, 0, points});
    }
    return inRankOrder(std::move(places));
}

TimedEvent::Place TimedEvent::placeOf(const Player& player) const {
    const std::vector<Place> places = players();
    const auto found = std::ranges::find(places, &player, &Place::player);
    return found == places.end() ? Place{&player, nullptr, 0, 0} : *found;
}

TimedEvent::Place TimedEvent::placeOf(const Guild* guild) const {
    const std::vector<Place> places = guilds();
    const auto found = std::ranges::find(places, guild, &Place::guild);
    return found == places.end() ? Place{nullptr, guild, 0, 0} : *found;
}

std::int64_t TimedEvent::communityPoints() const {
    std::int64_t total = 0;
    for (const auto& [playerID, score] : ledger().scores)
        total += score.points;
    return total;
}

Message TimedEvent::standing(const Player& player) const {
    const EventKind& kind = eventKindOf(_type);
    // A player without a guild passes null here, which matches no ranked guild and gives rank 0
    // and 0 points.
    const Place guild = placeOf(player.guild);
    return Message()
        .put(EVENT_RANK, placeOf(player).rank)
        .put(EVENT_POINTS, scoreOf(player).points)
        .putIf(kind.highest, EVENT_HIGHEST, scoreOf(player).highest)
        .putIf(kind.difficulty, EVENT_DIFFICULTY, offeredDifficulty(player))
        .putIf(kind.guild, EVENT_GUILD_RANK, guild.rank)
        .putIf(kind.guild, EVENT_GUILD_POINTS, guild.value)
        .putIf(_type == INVASION, INVASION_EVENT_COMMUNITY_POINTS, communityPoints());
}

bool TimedEvent::due() const {
    const Ledger& entry = ledger();
    // After a new season has begun, the dates alone may say that the event is not over. The older
    // stamp shows that the last season's scores still wait to be settled.
    return !entry.closed && (ended() || entry.season != _server->season());
}

void TimedEvent::close() const {
    Ledger& entry = ledger();
    // Within the season the scores stay, so the final ranking can still be read. An older ledger
    // is emptied, and the next call of ledger() stamps and seeds it anew.
    if (entry.season == _server->season())
        entry.closed = true;
    else
        entry = {};
}

}  // namespace world
