// The timed events: standings, rewards and opponents.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "localworld/rooms/DungeonRoom.h"
#include "runtime/time/Timer.h"

namespace world {

using namespace ServerConstants;

namespace {

// What belongs to a family, in the order of the types by which clients tell the events apart.
struct Event {
    Family family;
    const char* book;
    Fight::Type fight;
    // Of the ended event whose loot waits for the player.
    IntKey loot;
};
constexpr Event EVENTS[] = {{PVP_DALC, "PvPEventBook", Fight::PVP, PVP_EVENT_LOOT_ID},
                            {RIFT_DALC, "RiftEventBook", Fight::RIFT, RIFT_EVENT_LOOT_ID},
                            {GAUNTLET_DALC, "GauntletEventBook", Fight::GAUNTLET, GAUNTLET_EVENT_LOOT_ID},
                            {GVG_DALC, "GvGEventBook", Fight::GVG, GVG_EVENT_LOOT_ID},
                            {INVASION_DALC, "InvasionEventBook", Fight::INVASION, INVASION_EVENT_LOOT_ID},
                            {FISHING_DALC, "FishingEventBook", {}, FISHING_EVENT_LOOT_ID},
                            {GVE_DALC, "GvEEventBook", Fight::GVE, GVE_EVENT_LOOT_ID}};

const Event& eventOf(const Request& request) {
    return *std::ranges::find(EVENTS, request.get(DALC_ID), [](const Event& event) { return int(event.family); });
}

// The one that is going on. Refused when there is none.
int currentEvent(const Request& request) {
    const pugi::xml_node event = request.server.rules().event(eventOf(request).book);
    if (!event)
        throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
    return event.attribute("id").as_int();
}

// A moment after the answer.
void fight(const Request& request, std::vector<Fighter> attackers, std::vector<Fighter> defenders) {
    const Message scene = Message().put(EVENT_ID, currentEvent(request));
    const Ref<Fight> fight =
        make<Fight>(request.server, eventOf(request).fight, scene, std::move(attackers), std::move(defenders));
    Timers::after(0, &request.session, [fight] { fight->start(); });
}

void openRun(const Request& request, DungeonRoom::Type type, const std::string& dungeon, Currency currency) {
    GameServer& server = request.server;
    DungeonRoom::open(server, request.player(),
                      {.type = type,
                       .dungeon = DungeonRoom::row(server.rules(), dungeon),
                       .teammates = request.get(TEAMMATES),
                       .cost = {{currency, CURRENCY, 1}},
                       .completed = [&server](Player&) { return server.loot(2); }});
}

// The rift and the expedition lead into dungeons, the others to whoever waits there.
Message enterRun(const Request& request) {
    currentEvent(request);
    const int difficulty = std::clamp(request.get(EVENT_DIFFICULTY), 1, 100);
    const auto encounters = request.server.rules().book("EncounterBook").children("encounter");
    const int count = int(std::distance(encounters.begin(), encounters.end()));
    const auto encounter = std::next(encounters.begin(), request.server.random(count));
    request.player().pay(BADGES, 1);
    fight(request, Fighter::party(request.server, request.player(), request.get(TEAMMATES)),
          Fighter::encounter(request.server, encounter->attribute("link").value(), 15 + 5 * difficulty));
    return request.player().timers();
}

Message enterExpedition(const Request& request) {
    currentEvent(request);
    if (!request.get(ACTION_CONFIRM))
        throw Refusal{ErrorCode::ENTER_GUILD_EVENT_CONFIRM};
    openRun(request, DungeonRoom::GVE, "expedition", BADGES);
    return request.player().timers();
}

// The other one need not be there: he is played for.
Message fightOpponent(const Request& request) {
    std::vector<Fighter> defenders = Fighter::party(request.server, request.server.named(request), {});
    for (Fighter& defender : defenders)
        defender.controller = 0;
    fight(request, Fighter::party(request.server, request.player(), request.get(TEAMMATES)), std::move(defenders));
    return {};
}

Message opponents(const Request& request) {
    constexpr std::size_t MOST = 3;
    currentEvent(request);
    Messages targets;
    for (const auto& other : request.server.players())
        if (other.get() != &request.player() && targets.size() < MOST)
            targets.push_back(other->profile().put(EVENT_POINTS_WIN, 20).put(EVENT_POINTS_LOSE, 10));
    return request.player().timers().put(EVENT_TARGETS, std::move(targets));
}

Message guildOpponents(const Request& request) {
    if (!request.get(ACTION_CONFIRM))
        throw Refusal{ErrorCode::ENTER_GUILD_EVENT_CONFIRM};
    return opponents(request);
}

Message history(const Request& request) {
    return Message().put(EVENT_ID, request.get(EVENT_ID)).put(EVENT_HISTORY, {});
}

Message noReplay(const Request&) {
    throw Refusal{ErrorCode::REPLAY_ERROR};
}

Message zoneData(const Request& request) {
    return Message().put(GVE_EVENT_ID, request.get(EVENT_ID)).put(GVE_EVENT_NODE_POINTS, {}).put(EVENT_DIFFICULTY, 1);
}

constexpr Command PVP[] = {
    {PvPCommand::EVENT_ENTER, opponents},      {PvPCommand::EVENT_FLEE, done},
    {PvPCommand::EVENT_BATTLE, fightOpponent}, {PvPCommand::EVENT_HISTORY, history},
    {PvPCommand::EVENT_REPLAY, noReplay},
};

constexpr Command RUN[] = {
    {RunCommand::EVENT_ENTER, enterRun},
};

constexpr Command GVG[] = {
    {GvGCommand::EVENT_ENTER, guildOpponents},
    {GvGCommand::EVENT_FLEE, done},
    {GvGCommand::EVENT_BATTLE, fightOpponent},
};

constexpr Command GVE[] = {
    {GvECommand::EVENT_ENTER, enterExpedition},
    {GvECommand::EVENT_ZONE_DATA, zoneData},
    {GvECommand::EVENT_ZONE_NODE_DATA, zoneData},
};

}  // namespace

Commands pvpCommands() {
    return PVP;
}
Commands runCommands() {
    return RUN;
}
Commands gvgCommands() {
    return GVG;
}
Commands gveCommands() {
    return GVE;
}

}  // namespace world
