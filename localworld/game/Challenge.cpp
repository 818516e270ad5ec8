#include "localworld/game/Challenge.h"

#include <algorithm>
#include <cmath>

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/GuildGrowth.h"
#include "localworld/game/Residents.h"
#include "server/CharacterConstants.h"
#include "server/EventConstants.h"
#include "server/GuildConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The points at stake between equals.
constexpr int EVEN_WIN = 20, EVEN_LOSS = 10;
constexpr std::size_t MOST_BATTLES_LISTED = 50, MOST_BATTLES_RECORDED = 10;

}  // namespace

Challenge::Challenge(GameServer& server, const TimedEvent& event, Player& attacker, Player& defender, int bonusID)
    : _server(&server),
      _event(event),
      _attacker(&attacker),
      _defender(&defender),
      _bonusID(bonusID),
      _odds(std::clamp(Fighter::ofPlayer(server, defender).strength() / Fighter::ofPlayer(server, attacker).strength(),
                       0.5, 2.0)) {}

int Challenge::pointsWin() const {
    return int(std::lround(EVEN_WIN * _odds)) * _event.multiplier(_bonusID);
}

int Challenge::pointsLose() const {
    return _event.type() == TimedEvent::PVP ? -int(std::lround(EVEN_LOSS / _odds)) * _event.multiplier(_bonusID) : 0;
}

TeamType Challenge::teamType() const {
    return _event.type() == TimedEvent::PVP ? TEAM_PVP : TEAM_GVG;
}

// The player's latest team for the event's type, or else for the arena. Residents have none, and bring familiars.
std::vector<Fighter> Challenge::standingTeam(const Player& player) const {
    constexpr int COMMON_FAMILIARS = 6;
    const int slots = _event.row().attribute("slots").as_int(1);
    Messages teammates;
    for (const TeamType type : {TEAM_PVP, teamType()})
        for (const Message& team : player.get(CHARACTER_TEAMS))
            if (team.get(TEAM_TYPE) == type)
                teammates = team.get(TEAMMATES);
    for (int slot = 1; player.resident && slot < slots; ++slot)
        teammates.push_back(Message()
                                .put(TEAMMATE_ID, 1 + (player.id() + slot) % COMMON_FAMILIARS)
                                .put(TEAMMATE_TYPE, TEAMMATE_FAMILIAR));
    std::vector<Fighter> team = Fighter::party(*_server, player, teammates, _event.row());
    for (Fighter& fighter : team)
        fighter.controller = 0;
    return team;
}

Ref<Fight> Challenge::makeFight(const std::vector<Fighter>& attackers, Fight::Options options) const {
    return make<Fight>(*_server, _event.type() == TimedEvent::PVP ? Fight::PVP : Fight::GVG,
                       Message().put(EVENT_ID, _event.id()), attackers, standingTeam(*_defender), std::move(options));
}

Ref<Fight> Challenge::prepare(const Messages& teammates) const {
    _attacker->keepTeam(teamType(), _event.row(), teammates);
    const auto prize = [*this](Player& winner, const Fight::Outcome&) {
        Items items = _event.spoils(winner, _bonusID);
        items.insert(items.end(), {{EXPERIENCE, CURRENCY, 4 * pointsWin()}, {GOLD, CURRENCY, 2 * pointsWin()}});
        return items;
    };
    const auto over = [*this](Player&, const Fight::Outcome& outcome) { settle(outcome.won, outcome.recording); };
    return makeFight(Fighter::party(*_server, *_attacker, teammates, _event.row()), {.prize = prize, .over = over});
}

void Challenge::playOut() const {
    const Ref<Fight> fight = makeFight(standingTeam(*_attacker), {});
    fight->start();
    settle(fight->attackersWon(), fight->recording());
}

// The defender's points do not depend on the attacker's bonus.
void Challenge::settle(bool won, const Message& recording) const {
    const int points = won ? pointsWin() : pointsLose();
    _event.score(*_attacker, points);
    if (_event.type() == TimedEvent::GVG) {
        if (won && _attacker->guild)
            contribute(*_server, *_attacker, points);
        return;
    }
    const int defence = int(std::lround(won ? -EVEN_LOSS * _odds / 2 : EVEN_WIN / _odds / 2));
    _event.score(*_defender, defence);
    enterInHistory(*_attacker, *_defender, points, recording);
    enterInHistory(*_defender, *_attacker, defence, recording);
    notify(*_defender, won ? Notification::PVP_LOSE : Notification::PVP_WIN, *_attacker,
           std::to_string(std::abs(defence)));
}

void Challenge::enterInHistory(Player& player, const Player& opponent, int points, const Message& recording) const {
    if (player.resident)
        return;
    ArenaHistory& history = player.state<ArenaHistory>();
    Message entry = Message().put(EVENT_HISTORY_ID, ++history.lastID);
    entry.put(EVENT_DATE, dateFromNow()).put(EVENT_POINTS, points);
    copyValues(opponent.profile(), entry, CHARACTER_ID, CHARACTER_NAME, GUILD_INITIALS);
    history.battles.push_front({_event.id(), entry, recording});
    if (history.battles.size() > MOST_BATTLES_RECORDED)
        history.battles[MOST_BATTLES_RECORDED].recording = {};
    if (history.battles.size() > MOST_BATTLES_LISTED)
        history.battles.pop_back();
}

}  // namespace world
