// The invasion: some waves without a rest, from the chosen one on. Each wave that is held scores, also in a lost
// battle.
#include "localworld/families/Families.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/TimedEvent.h"
#include "runtime/time/Timer.h"
#include "server/EventConstants.h"
#include "server/RunConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int WAVES_IN_A_BATTLE = 3;

std::vector<Fighter> invaders(const GameServer& server, int wave) {
    static constexpr const char* ENCOUNTERS[] = {"moths", "ovens", "chains", "banners", "candles"};
    return Fighter::encounter(server, ENCOUNTERS[wave % std::size(ENCOUNTERS)], TimedEvent::strengthAt(wave));
}

// Scores the waves that were held, and returns what they bring.
Items holdWaves(const TimedEvent& event, const Player& player, int firstWave, int held, int bonusID) {
    if (held == 0)
        return {};
    const int lastWave = firstWave + held - 1;
    const int points = held * (10 + firstWave + lastWave) * event.multiplier(bonusID);
    event.score(player, points, lastWave);
    Items items = event.spoils(player, bonusID);
    items.insert(items.end(), {{EXPERIENCE, CURRENCY, 2 * points}, {GOLD, CURRENCY, points}});
    return items;
}

Message enterInvasion(const Request& request) {
    GameServer& server = request.server;
    Player& player = request.player();
    const TimedEvent event = TimedEvent::running(server, TimedEvent::INVASION);
    const int firstWave = event.chosenDifficulty(request), bonusID = request.get(CURRENCY_BONUS_ID, -1);
    if (player.fight)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    player.take(event.cost(bonusID));
    player.keepTeam(TEAM_INVASION, event.row(), request.get(TEAMMATES));

    Fight::Options options{.firstWave = firstWave};
    for (int wave = firstWave + 1; wave < firstWave + WAVES_IN_A_BATTLE; ++wave)
        options.defenderReserves.push_back(invaders(server, wave));
    options.prize = [=](Player& defender, const Fight::Outcome& outcome) {
        return holdWaves(event, defender, firstWave, outcome.waves, bonusID);
    };
    const Ref<Fight> fight = make<Fight>(server, Fight::INVASION, Message().put(EVENT_ID, event.id()),
                                         Fighter::party(server, player, request.get(TEAMMATES), event.row()),
                                         invaders(server, firstWave), std::move(options));
    Timers::after(0, &request.session, [fight] { fight->start(); });
    return player.timers();
}

constexpr Command INVASION_COMMANDS[] = {{RunCommand::EVENT_ENTER, enterInvasion}};

}  // namespace

Commands invasionCommands() {
    return INVASION_COMMANDS;
}

}  // namespace world
