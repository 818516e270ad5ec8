// Entering rooms, zone nodes and raids, and the list of players online.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "localworld/rooms/DungeonRoom.h"
#include "localworld/rooms/TownRoom.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"
#include "server/InstanceConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

Message enterInstance(const Request& request) {
    return TownRoom::arrive(request.server, request.player(), request.get(INSTANCE_ID));
}

// Returns the difficulty row of a node or raid, which names its cost and its dungeon.
pugi::xml_node difficultyOf(const Rules& rules, pugi::xml_node place, int difficulty) {
    // Two lookups: the number picks a row of the ZoneBook's common list, and that row's link is
    // the type sought among the difficulties of this place. A place may thus offer only some of
    // them.
    const pugi::xml_node level = Rules::child(rules.book("ZoneBook").child("difficulties"), "difficulty", difficulty);
    const pugi::xml_node row =
        place.child("difficulties").find_child_by_attribute("difficulty", "type", level.attribute("link").value());
    if (!row)
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    return row;
}

// The counts are indexed by node id. An entry that is missing, or too short for the node, means
// the node was not completed: with counts {0, 2}, node 1 gives 2 and node 5 gives 0.
int completions(const Player& player, int zone, int node, int difficulty) {
    for (const Message& entry : player.get(CHARACTER_ZONES))
        if (const std::vector<int>& counts = entry.get(ZONE_NODE_COMPLETES);
            entry.get(ZONE_ID) == zone && entry.get(ZONE_DIFFICULTY) == difficulty && node < int(counts.size()))
            return counts[node];
    return 0;
}

// A node needs the land and the node before it, and its stars; a difficulty needs the one below it. A node that cannot
// be repeated closes.
bool mayEnter(const Player& player, int zone, pugi::xml_node node, int difficulty) {
    // A node lies two levels below its zone, whose element carries requiredZones.
    const pugi::xml_node land = node.parent().parent();
    const int id = node.attribute("id").as_int(), before = node.attribute("requiredNodes").as_int();
    // An attribute that is absent reads as 0 or false, so a node without requirements is open,
    // while one not marked repeatable closes once difficulty 0 is done. The node before it counts
    // at difficulty 0 whatever is asked for: difficulty 2 needs that, and this node's own
    // completion at difficulty 1.
    return player.get(CHARACTER_ZONE_COMPLETED) >= land.attribute("requiredZones").as_int() &&
           player.stars(zone) >= node.attribute("requiredStars").as_int() &&
           (before == 0 || completions(player, zone, before, 0) > 0) &&
           (difficulty == 0 || completions(player, zone, id, difficulty - 1) > 0) &&
           (node.attribute("repeatable").as_bool() || completions(player, zone, id, 0) == 0);
}

Message enterZoneNode(const Request& request) {
    // Nodes share dungeons, and each is this much harder than the one before it.
    constexpr double RISE = 0.03;
    const Rules& rules = request.server.rules();
    const int zone = request.get(ZONE_ID), nodeID = request.get(ZONE_NODE_ID),
              difficulty = request.get(ZONE_DIFFICULTY);
    const pugi::xml_node node = rules.zoneNode(zone, nodeID);
    const pugi::xml_node way = difficultyOf(rules, node, difficulty);
    if (!mayEnter(request.player(), zone, node, difficulty))
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    // Handed to the room and run after this request has ended, hence the captures by value. The
    // XML nodes are mere handles, so the rules must outlive the room.
    const auto completed = [=](Player& player) {
        player.completeNode(zone, nodeID, difficulty);
        // Only difficulty 0 moves the player on to further zones. The maximum keeps a late
        // completion of zone 2 from setting back a player who has completed zone 5.
        if (node.attribute("completeZone").as_bool() && difficulty == 0)
            player.put(CHARACTER_ZONE_COMPLETED, std::max(zone, player.get(CHARACTER_ZONE_COMPLETED)));
        return Rules::stacks(way.child("rewards"));
    };
    // The strength grows from the first node of the zone: node 1 gives 1, node 11 gives 1 + 0.03 *
    // 10 = 1.3. The scene repeats the three numbers of the request.
    DungeonRoom::open(request.server, request.player(),
                      {.type = DungeonRoom::ZONE,
                       .dungeon = DungeonRoom::row(rules, way.attribute("dungeon").value()),
                       .teammates = request.get(TEAMMATES),
                       .rules = way,
                       .cost = {{ENERGY, CURRENCY, way.attribute("energy").as_int()}},
                       .strength = 1 + RISE * (nodeID - 1),
                       .scene = Message().put(ZONE_ID, zone).put(ZONE_NODE_ID, nodeID).put(ZONE_DIFFICULTY, difficulty),
                       .completed = completed});
    return request.player().timers();
}

// The raid's fixed items, and random loot of its dungeon's tier.
Items raidRewards(const GameServer& server, pugi::xml_node raid, pugi::xml_node way, pugi::xml_node dungeon) {
    constexpr int USUAL_ROLLS = 3;
    Items rewards = Rules::stacks(raid.child("items"));
    // The difficulty may add rolls, and a fraction is cut off: a modifier of 2 makes five rolls,
    // one of 2.5 does too.
    const int rolls = USUAL_ROLLS + int(Rules::modifier(way, "lootrolls"));
    // Loot is appended, so the fixed items stay in front.
    std::ranges::copy(drawLoot(server, rolls, dungeon.attribute("tier").as_int()), std::back_inserter(rewards));
    return rewards;
}

Message enterRaid(const Request& request) {
    GameServer& server = request.server;
    const pugi::xml_node raid = Rules::child(server.rules().book("RaidBook"), "raid", request.get(RAID_ID));
    // A raid asks for progress through the zones alone; unlike a node, it has no stars and no
    // lower difficulty to complete first.
    if (request.player().get(CHARACTER_ZONE_COMPLETED) < raid.attribute("requiredZone").as_int())
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    const pugi::xml_node way = difficultyOf(server.rules(), raid, request.get(RAID_DIFFICULTY));
    // Raids name their dungeon by number, zone nodes by text, so the two calls pass different
    // types to row.
    const pugi::xml_node dungeon = DungeonRoom::row(server.rules(), way.attribute("dungeon").as_int());
    // Loot is drawn when the room calls completed, not on entry. The server is captured by
    // reference, the XML nodes by value, because the locals of this function are gone by then.
    DungeonRoom::open(server, request.player(),
                      {.type = DungeonRoom::RAID,
                       .dungeon = dungeon,
                       .teammates = request.get(TEAMMATES),
                       .rules = way,
                       .cost = {{SHARDS, CURRENCY, way.attribute("shards").as_int()}},
                       .completed = [=, &server](Player&) { return raidRewards(server, raid, way, dungeon); }});
    return request.player().timers();
}

Message reconnectDungeon(const Request& request) {
    // Without the cancel flag nothing is changed, and the answer is empty.
    if (request.get(ACTION_CANCEL))
        DungeonRoom::giveUp(request.player());
    return {};
}

Message playersOnline(const Request& request) {
    std::vector<int> ids;
    // The one who asks is on the list too if online.
    for (const auto& player : request.server.players())
        if (player->online())
            ids.push_back(player->id());
    return Message().put(CHARACTER_IDS, ids);
}

Message testResponse(const Request&) {
    return Message()
        .put(BATTLE_RESULTS_BATTLES, 0)
        .put(BATTLE_RESULTS_DAMAGE_DEALT_BEFORE, 0)
        .put(BATTLE_RESULTS_DAMAGE_DEALT_AFTER, 0)
        .put(BATTLE_RESULTS_DAMAGE_RECEIVED_BEFORE, 0)
        .put(BATTLE_RESULTS_DAMAGE_RECEIVED_AFTER, 0);
}

constexpr Command COMMANDS[] = {
    {GameCommand::ENTER_INSTANCE, enterInstance},
    {GameCommand::ENTER_ZONE_NODE, enterZoneNode},
    {GameCommand::ENTER_RAID, enterRaid},
    {GameCommand::PLAYERS_ONLINE, playersOnline},
    {GameCommand::IDLE_RESPONSE, done},
    {GameCommand::TEST_RESPONSE, testResponse},
    {GameCommand::RECONNECT_DUNGEON, reconnectDungeon},
};

}  // namespace

Commands gameCommands() {
    return COMMANDS;
}

}  // namespace world
