// The guild expedition: each run adds points to its node, for the whole guild, and a completed node opens others.
#include <algorithm>
#include <sstream>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/GuildGrowth.h"
#include "localworld/game/TimedEvent.h"
#include "localworld/rooms/DungeonRoom.h"
#include "server/EventConstants.h"
#include "server/GameConstants.h"
#include "server/GvEConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The state of a guild: its points by event id, and there by node id.
struct ExpeditionPoints {
    static constexpr const char* NAME = "expedition";
    void keep(Archive& archive) { archive("byEvent", byEvent); }
    std::map<int, std::vector<int>> byEvent;
};

// One guild's way across the map of one event.
class Expedition {
public:
    // Throws a Refusal for a player without a guild.
    Expedition(const TimedEvent& event, const Player& member) : _event(event), _guild(member.guild) {
        if (!_guild)
            throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    }

    Message progress() const { return Message().put(GVE_EVENT_ID, _event.id()).put(GVE_EVENT_NODE_POINTS, points()); }

    // An empty row for an unknown id.
    pugi::xml_node node(int id) const { return Rules::child(nodes(), "node", id); }

    bool isOpen(pugi::xml_node node) const {
        const std::vector<int> required = idsOf(node, "requiredNodes"), unlock = idsOf(node, "unlockNodes");
        const auto completed = [this](int id) { return missing(this->node(id)) <= 0; };
        return node && std::ranges::all_of(required, completed) &&
               (unlock.empty() || std::ranges::any_of(unlock, completed));
    }

    // Returns the node's rewards if this completes it.
    Items gather(pugi::xml_node node, int amount) const {
        const int before = missing(node);
        points()[node.attribute("id").as_int()] += amount;
        return before > 0 && amount >= before ? Rules::stacks(node.child("rewards")) : Items();
    }

    // Adds points to the first open node that can take them, but leaves its completion to a player.
    void help(int amount) const {
        for (const pugi::xml_node node : nodes().children("node"))
            if (isOpen(node) && missing(node) > amount)
                return void(gather(node, amount));
    }

private:
    static std::vector<int> idsOf(pugi::xml_node node, const char* attribute) {
        std::vector<int> ids;
        std::istringstream list(node.attribute(attribute).value());
        for (int id; list >> id; list.ignore())
            ids.push_back(id);
        return ids;
    }

    pugi::xml_node nodes() const {
        const pugi::xml_node row = _event.row(), zones = row.parent().parent().child("zones");
        return Rules::child(zones, "zone", row.attribute("zoneID").as_int()).child("nodes");
    }

    std::vector<int>& points() const {
        std::vector<int>& points = _guild->state<ExpeditionPoints>().byEvent[_event.id()];
        for (const pugi::xml_node node : nodes().children("node"))
            points.resize(std::max<std::size_t>(points.size(), node.attribute("id").as_uint() + 1));
        return points;
    }

    int missing(pugi::xml_node node) const {
        return node ? node.attribute("points").as_int() - points()[node.attribute("id").as_int()] : 0;
    }

    TimedEvent _event;
    const Guild* _guild;
};

// The event that a request names, which must be the running one.
TimedEvent namedExpedition(const Request& request) {
    const TimedEvent event = TimedEvent::running(request.server, TimedEvent::GVE);
    if (event.id() != request.get(EVENT_ID))
        throw Refusal{ErrorCode::EVENT_NOT_ACTIVE};
    return event;
}

Message expeditionZone(const Request& request) {
    return Expedition(namedExpedition(request), request.player()).progress();
}

Message expeditionNode(const Request& request) {
    return expeditionZone(request).put(EVENT_DIFFICULTY, namedExpedition(request).offeredDifficulty(request.player()));
}

Message enterExpedition(const Request& request) {
    GameServer& server = request.server;
    const TimedEvent event = TimedEvent::running(server, TimedEvent::GVE);
    const Expedition expedition(event, request.player());
    const pugi::xml_node node = expedition.node(request.get(ZONE_NODE_ID));
    if (!expedition.isOpen(node))
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    const int difficulty = event.chosenDifficulty(request), bonusID = request.get(CURRENCY_BONUS_ID, -1);
    const int points = (100 + 10 * difficulty) * event.multiplier(bonusID);
    event.admitMember(request.player(), request.get(ACTION_CONFIRM));

    // The player may have left the guild, or the event may have ended, during the run.
    const auto completed = [=, &server](Player& player) {
        Items rewards = event.spoils(player, bonusID);
        if (!player.guild || event.ended())
            return rewards;
        event.score(player, points, difficulty);
        contribute(server, player, points);
        std::ranges::copy(Expedition(event, player).gather(node, points), std::back_inserter(rewards));
        return rewards;
    };
    DungeonRoom::open(server, request.player(),
                      {.type = DungeonRoom::GVE,
                       .dungeon = DungeonRoom::row(server.rules(), "expedition"),
                       .teammates = request.get(TEAMMATES),
                       .rules = event.row(),
                       .cost = event.cost(bonusID),
                       .strength = TimedEvent::factorAt(difficulty),
                       .completed = completed});
    return request.player().timers();
}

// An event that is over may run again after a restart of the world, and then begins with an empty map.
void forgetExpeditions(GameServer& server) {
    for (const TimedEvent& event : TimedEvent::all(server, TimedEvent::GVE))
        if (event.ended())
            for (const auto& [id, guild] : server.guilds)
                guild.state<ExpeditionPoints>().byEvent.erase(event.id());
}

void helpExpedition(GameServer& server, Player& resident) {
    constexpr int RESIDENT_POINTS = 5;
    if (const std::optional<TimedEvent> event = TimedEvent::current(server, TimedEvent::GVE); event && resident.guild)
        Expedition(*event, resident).help(RESIDENT_POINTS);
}

std::string gatherCommand(GameServer& server, std::istream& words) {
    const Expedition expedition(TimedEvent::running(server, TimedEvent::GVE), readPlayer(server, words));
    int nodeID = 0, points = 0;
    if (!(words >> nodeID >> points) || !expedition.node(nodeID))
        return "gather PLAYER NODE POINTS\n";
    expedition.gather(expedition.node(nodeID), points);
    return "";
}

const Feature EXPEDITIONS({.tick = forgetExpeditions,
                           .stir = helpExpedition,
                           .commands = {{"gather", "PLAYER NODE POINTS",
                                         "adds points to a node of the expedition, for the player's guild",
                                         gatherCommand}}});

constexpr Command EXPEDITION_COMMANDS[] = {
    {GvECommand::EVENT_ENTER, enterExpedition},
    {GvECommand::EVENT_ZONE_DATA, expeditionZone},
    {GvECommand::EVENT_ZONE_NODE_DATA, expeditionNode},
};

}  // namespace

Commands gveCommands() {
    return EXPEDITION_COMMANDS;
}

}  // namespace world
