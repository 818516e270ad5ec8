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

void openRun(const Request& request, DungeonRoom::Type type, const std::string& dungeon, Currency currency) {
    GameServer& server = request.server;
    DungeonRoom::open(server, request.player(),
                      {.type = type,
                       .dungeon = DungeonRoom::row(server.rules(), dungeon),
                       .teammates = request.get(TEAMMATES),
                       .cost = {{currency, CURRENCY, 1}},
                       .completed = [&server](Player&) { return server.loot(2); }});
}

Message enterExpedition(const Request& request) {
    currentEvent(request);
    if (!request.get(ACTION_CONFIRM))
        throw Refusal{ErrorCode::ENTER_GUILD_EVENT_CONFIRM};
    openRun(request, DungeonRoom::GVE, "expedition", BADGES);
    return request.player().timers();
}

Message zoneData(const Request& request) {
    return Message().put(GVE_EVENT_ID, request.get(EVENT_ID)).put(GVE_EVENT_NODE_POINTS, {}).put(EVENT_DIFFICULTY, 1);
}

constexpr Command GVE[] = {
    {GvECommand::EVENT_ENTER, enterExpedition},
    {GvECommand::EVENT_ZONE_DATA, zoneData},
    {GvECommand::EVENT_ZONE_NODE_DATA, zoneData},
};

}  // namespace

Commands gveCommands() {
    return GVE;
}

}  // namespace world
