// The arena and the guild war: an entry pays for a list of opponents, of whom one can be fought.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/Challenge.h"
#include "localworld/game/GameServer.h"
#include "runtime/time/Timer.h"
#include "server/EventConstants.h"
#include "server/GvGConstants.h"
#include "server/PvPConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The list that a player has paid for and not used yet.
struct OfferedOpponents {
    bool isOf(const TimedEvent& event) const {
        return !challenges.empty() && challenges[0].event().type() == event.type() &&
               challenges[0].event().id() == event.id();
    }

    std::vector<Challenge> challenges;
};

// Some of those who are nearest in strength. In the guild war they belong to other guilds.
std::vector<Player*> drawOpponents(const GameServer& server, const TimedEvent& event, const Player& player) {
    constexpr std::size_t NEAREST = 9, OFFERED = 5;
    std::vector<Player*> others;
    for (const auto& other : server.players())
        if (other.get() != &player && !other->name().empty())
            if (event.type() == TimedEvent::PVP || (other->guild && other->guild != player.guild))
                others.push_back(other.get());
    const double own = Fighter::ofPlayer(server, player).strength();
    std::ranges::stable_sort(
        others, {}, [&](const Player* other) { return std::abs(Fighter::ofPlayer(server, *other).strength() - own); });
    others.resize(std::min(others.size(), NEAREST));
    while (others.size() > OFFERED)
        others.erase(others.begin() + server.random(int(others.size())));
    return others;
}

std::vector<Challenge> buyOpponents(const Request& request, const TimedEvent& event) {
    Player& player = request.player();
    const int bonusID = request.get(CURRENCY_BONUS_ID, -1);
    const std::vector<Player*> opponents = drawOpponents(request.server, event, player);
    if (opponents.empty())
        throw Refusal{ErrorCode::EVENT_TARGETS_EMPTY};
    player.take(event.cost(bonusID));
    std::vector<Challenge> challenges;
    for (Player* opponent : opponents)
        challenges.emplace_back(request.server, event, player, *opponent, bonusID);
    return challenges;
}

// A list that was closed by a duel or a lost connection is shown again without a second payment.
Message offerOpponents(const Request& request) {
    Player& player = request.player();
    const TimedEvent event = TimedEvent::running(request.server, TimedEvent::typeOf(request));
    if (event.type() == TimedEvent::GVG)
        event.admitMember(player, request.get(ACTION_CONFIRM));
    OfferedOpponents& offered = player.state<OfferedOpponents>();
    if (!offered.isOf(event))
        offered.challenges = buyOpponents(request, event);
    Messages targets;
    for (const Challenge& challenge : offered.challenges)
        targets.push_back(challenge.defender()
                              .profile()
                              .put(EVENT_POINTS_WIN, challenge.pointsWin())
                              .put(EVENT_POINTS_LOSE, challenge.pointsLose()));
    return player.timers().put(EVENT_TARGETS, std::move(targets));
}

Message fleeFromOpponents(const Request& request) {
    request.player().state<OfferedOpponents>().challenges.clear();
    return {};
}

Message challengeOpponent(const Request& request) {
    std::vector<Challenge>& offered = request.player().state<OfferedOpponents>().challenges;
    const auto chosen = std::ranges::find(offered, request.get(CHARACTER_ID),
                                          [](const Challenge& each) { return each.defender().id(); });
    if (chosen == offered.end() || chosen->event().type() != TimedEvent::typeOf(request))
        throw Refusal{ErrorCode::EVENT_TARGETS_EMPTY};
    if (chosen->event().ended())
        throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
    if (request.player().fight)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    const Ref<Fight> fight = chosen->prepare(request.get(TEAMMATES));
    offered.clear();
    Timers::after(0, &request.session, [fight] { fight->start(); });
    return {};
}

Message listArenaBattles(const Request& request) {
    Messages entries;
    for (const ArenaHistory::Battle& battle : request.player().state<ArenaHistory>().battles)
        if (battle.eventID == request.get(EVENT_ID))
            entries.push_back(battle.entry);
    return Message().put(EVENT_ID, request.get(EVENT_ID)).put(EVENT_HISTORY, std::move(entries));
}

Message replayArenaBattle(const Request& request) {
    const Player& player = request.player();
    for (const ArenaHistory::Battle& battle : player.state<ArenaHistory>().battles)
        if (battle.entry.get(EVENT_HISTORY_ID) == request.get(EVENT_HISTORY_ID) && !battle.recording.empty()) {
            Timers::after(0, &request.session,
                          [&player, recording = battle.recording] { Fight::replay(player, recording); });
            return {};
        }
    throw Refusal{ErrorCode::REPLAY_ERROR};
}

constexpr Command ARENA_COMMANDS[] = {
    {PvPCommand::EVENT_ENTER, offerOpponents},     {PvPCommand::EVENT_FLEE, fleeFromOpponents},
    {PvPCommand::EVENT_BATTLE, challengeOpponent}, {PvPCommand::EVENT_HISTORY, listArenaBattles},
    {PvPCommand::EVENT_REPLAY, replayArenaBattle},
};

constexpr Command GUILD_WAR_COMMANDS[] = {
    {GvGCommand::EVENT_ENTER, offerOpponents},
    {GvGCommand::EVENT_FLEE, fleeFromOpponents},
    {GvGCommand::EVENT_BATTLE, challengeOpponent},
};

}  // namespace

Commands pvpCommands() {
    return ARENA_COMMANDS;
}
Commands gvgCommands() {
    return GUILD_WAR_COMMANDS;
}

}  // namespace world
