// The entries of the two events that cost tokens: a dungeon for the rift, and battles without a rest for the gauntlet.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/TimedEvent.h"
#include "localworld/rooms/DungeonRoom.h"
#include "runtime/time/Timer.h"
#include "server/EventConstants.h"
#include "server/RunConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct TrialEntry {
    explicit TrialEntry(const Request& request)
        : event(TimedEvent::running(request.server, TimedEvent::typeOf(request))),
          difficulty(event.chosenDifficulty(request)),
          bonusID(request.get(CURRENCY_BONUS_ID, -1)) {}

    // Scores a win and returns its loot.
    Items win(const Player& player) const {
        event.score(player, (20 + 5 * difficulty) * event.multiplier(bonusID), difficulty);
        return event.spoils(player, bonusID);
    }

    TimedEvent event;
    int difficulty, bonusID;
};

Message enterRift(const Request& request) {
    const TrialEntry entry(request);
    DungeonRoom::open(request.server, request.player(),
                      {.type = DungeonRoom::RIFT,
                       .dungeon = DungeonRoom::row(request.server.rules(), "rift"),
                       .teammates = request.get(TEAMMATES),
                       .rules = entry.event.row(),
                       .cost = entry.event.cost(entry.bonusID),
                       .strength = TimedEvent::factorAt(entry.difficulty),
                       .completed = [entry](Player& player) { return entry.win(player); }});
    return request.player().timers();
}

// The enemies are sized for a full team, and weakened for a smaller one.
Fight::Waves gauntletWaves(const GameServer& server, const TrialEntry& entry) {
    static constexpr const char* ENCOUNTERS[] = {"boars", "moths", "candles", "urns", "frogs", "reeds", "ovens"};
    constexpr int WAVES = 3, FULL_TEAM = 3;
    const double share = std::min(1.0, entry.event.row().attribute("slots").as_double(1) / FULL_TEAM);
    Fight::Waves waves;
    for (int wave = 0; wave < WAVES; ++wave)
        waves.push_back(Fighter::encounter(server, ENCOUNTERS[(entry.difficulty + wave) % std::size(ENCOUNTERS)],
                                           share * TimedEvent::strengthAt(entry.difficulty)));
    return waves;
}

Message enterGauntlet(const Request& request) {
    const TrialEntry entry(request);
    Player& player = request.player();
    if (player.fight)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    const std::vector<Fighter> team = Fighter::party(request.server, player, request.get(TEAMMATES), entry.event.row());
    player.take(entry.event.cost(entry.bonusID));
    player.keepTeam(TEAM_GAUNTLET, entry.event.row(), request.get(TEAMMATES));

    const auto prize = [entry](Player& fighter, const Fight::Outcome& outcome) {
        Items items = outcome.won ? entry.win(fighter) : Items();
        const int earned = outcome.waves * int(TimedEvent::strengthAt(entry.difficulty));
        items.insert(items.end(), {{EXPERIENCE, CURRENCY, earned}, {GOLD, CURRENCY, earned / 2}});
        return items;
    };
    const Fight::Waves waves = gauntletWaves(request.server, entry);
    const Ref<Fight> fight =
        make<Fight>(request.server, Fight::GAUNTLET, Message().put(EVENT_ID, entry.event.id()), team, waves.front(),
                    Fight::Options{.defenderReserves = {waves.begin() + 1, waves.end()}, .prize = prize});
    Timers::after(0, &request.session, [fight] { fight->start(); });
    return player.timers();
}

constexpr Command RIFT_COMMANDS[] = {{RunCommand::EVENT_ENTER, enterRift}};
constexpr Command GAUNTLET_COMMANDS[] = {{RunCommand::EVENT_ENTER, enterGauntlet}};

}  // namespace

Commands riftCommands() {
    return RIFT_COMMANDS;
}
Commands gauntletCommands() {
    return GAUNTLET_COMMANDS;
}

}  // namespace world
