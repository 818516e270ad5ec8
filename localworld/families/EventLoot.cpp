// The requests that all timed events share: the player's standing, and the loot of an event that has ended.
#include <climits>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "localworld/game/TimedEvent.h"
#include "server/EventConstants.h"
#include "server/FishingConstants.h"
#include "server/GvEConstants.h"
#include "server/GvGConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The state of a player: unclaimed loot, by the event's type and id. The player's values name the next one to claim.
struct WaitingLoot {
    static constexpr const char* NAME = "eventLoot";
    void keep(Archive& archive) { archive("byType", byType); }
    std::map<int, std::map<int, Items>> byType;
};

IntKey lootKeyOf(TimedEvent::Type type) {
    static constexpr IntKey KEYS[] = {PVP_EVENT_LOOT_ID, RIFT_EVENT_LOOT_ID,     GAUNTLET_EVENT_LOOT_ID,
                                      GVG_EVENT_LOOT_ID, INVASION_EVENT_LOOT_ID, FISHING_EVENT_LOOT_ID,
                                      GVE_EVENT_LOOT_ID};
    return KEYS[type - TimedEvent::PVP];
}

void addBracket(Items& loot, pugi::xml_node table, int value) {
    const pugi::xml_node bracket = table.find_child([=](pugi::xml_node reward) {
        return reward.attribute("min").as_int(INT_MIN) <= value && value <= reward.attribute("max").as_int(INT_MAX);
    });
    for (const Item& item : Rules::stacks(bracket))
        addToStacks(loot, item);
}

// An invasion pays by the last tier that the community has reached.
pugi::xml_node rewardTablesOf(const TimedEvent& event) {
    pugi::xml_node owner = event.row();
    for (const pugi::xml_node tier : event.row().children("tier"))
        if (tier.attribute("points").as_llong() <= event.communityPoints())
            owner = tier;
    return owner.child("rewards");
}

Items earnedLoot(const TimedEvent& event, const TimedEvent::Place& place) {
    Items loot;
    addBracket(loot, rewardTablesOf(event).child("ranks"), place.rank);
    addBracket(loot, rewardTablesOf(event).child("points"), event.scoreOf(*place.player).points);
    if (const TimedEvent::Place guild = event.placeOf(place.player->guild); guild.rank > 0) {
        addBracket(loot, event.row().child("guildRewards").child("ranks"), guild.rank);
        addBracket(loot, event.row().child("guildRewards").child("points"), guild.value);
    }
    return loot;
}

// For loot that was not earned here, as the veteran's or one that the console has set: that of the last rank.
Items consolationLoot(const TimedEvent& event) {
    Items loot;
    addBracket(loot, rewardTablesOf(event).child("ranks"), INT_MAX);
    return loot;
}

void setLootAside(GameServer& server, const TimedEvent& event) {
    for (const TimedEvent::Place& place : event.players()) {
        Player& player = *server.find(place.player->id());
        if (player.resident)
            continue;
        player.state<WaitingLoot>().byType[event.type()][event.id()] = earnedLoot(event, place);
        if (player.get(lootKeyOf(event.type())) < 0)
            player.put(lootKeyOf(event.type()), event.id());
    }
}

void closeEndedEvents(GameServer& server) {
    for (int type = TimedEvent::PVP; type <= TimedEvent::GVE; ++type)
        for (const TimedEvent& event : TimedEvent::all(server, type))
            if (event.due()) {
                setLootAside(server, event);
                event.close();
            }
}

// The residents go on playing, slowly enough for a player to pass them.
void scoreAsResident(GameServer& server, Player& resident) {
    const int type = TimedEvent::PVP + server.random(TimedEvent::GVE);
    if (const std::optional<TimedEvent> event = TimedEvent::current(server, type))
        event->score(resident, 1 + server.random(4));
}

std::string scoreCommand(GameServer& server, std::istream& words) {
    const Player& player = readPlayer(server, words);
    int type = 0, points = 0, result = 0;
    if (!(words >> type >> points))
        return "the types are 1 pvp, 2 rift, 3 gauntlet, 4 gvg, 5 invasion, 6 fishing, 7 gve\n";
    words >> result;
    const TimedEvent event = TimedEvent::running(server, type);
    event.score(player, points, result);
    return "rank " + std::to_string(event.placeOf(player).rank) + "\n";
}

const Feature EVENT_LOOT({.tick = closeEndedEvents,
                          .stir = scoreAsResident,
                          .commands = {{"score", "PLAYER TYPE POINTS [HIGHEST]", "adds points in a running event",
                                        scoreCommand}}});

Message eventStanding(const Request& request) {
    const auto event = TimedEvent::find(request.server, TimedEvent::typeOf(request), request.get(EVENT_ID));
    if (!event)
        throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
    return event->standing(request.player());
}

Message checkEventLoot(const Request& request) {
    return Message().put(EVENT_ID, request.player().get(lootKeyOf(TimedEvent::typeOf(request))));
}

Message claimEventLoot(const Request& request) {
    const TimedEvent::Type type = TimedEvent::typeOf(request);
    Player& player = request.player();
    const auto event = TimedEvent::find(request.server, type, request.get(EVENT_ID));
    if (!event || event->id() != player.get(lootKeyOf(type)))
        throw Refusal{ErrorCode::EVENT_ALREADY_LOOTED};
    std::map<int, Items>& waiting = player.state<WaitingLoot>().byType[type];
    const auto earned = waiting.extract(event->id());
    const Items loot = earned ? earned.mapped() : consolationLoot(*event);
    const int next = waiting.empty() ? -1 : waiting.begin()->first;
    return listOf(player.put(lootKeyOf(type), next).give(loot)).put(EVENT_ID, next);
}

template <class Number>
constexpr Command EVENT_LOOT_COMMANDS[] = {{Number::EVENT_STATS, eventStanding},
                                           {Number::EVENT_LOOT_CHECK, checkEventLoot},
                                           {Number::EVENT_LOOT_ITEMS, claimEventLoot}};

}  // namespace

Commands eventLootCommands(Family family) {
    switch (family) {
        case PVP_DALC:
            return EVENT_LOOT_COMMANDS<PvPCommand>;
        case GVG_DALC:
            return EVENT_LOOT_COMMANDS<GvGCommand>;
        case GVE_DALC:
            return EVENT_LOOT_COMMANDS<GvECommand>;
        case FISHING_DALC:
            return EVENT_LOOT_COMMANDS<FishingCommand>;
        case RIFT_DALC:
        case GAUNTLET_DALC:
        case INVASION_DALC:
            return EVENT_LOOT_COMMANDS<RunCommand>;
        default:
            return {};
    }
}

}  // namespace world
