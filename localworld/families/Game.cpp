// Where the player goes, and who else is there.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/rooms/DungeonRoom.h"
#include "localworld/rooms/TownRoom.h"

namespace world {

using namespace ServerConstants;

namespace {

Message enterInstance(const Request& request) {
    return TownRoom::arrive(request.server, request.player(), request.get(INSTANCE_ID));
}

// The way in: what it costs, and the dungeon that it leads to.
pugi::xml_node difficultyOf(const Rules& rules, pugi::xml_node place, int difficulty) {
    const pugi::xml_node level = Rules::child(rules.book("ZoneBook").child("difficulties"), "difficulty", difficulty);
    const pugi::xml_node row =
        place.child("difficulties").find_child_by_attribute("difficulty", "type", level.attribute("link").value());
    if (!row)
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    return row;
}

Message enterZoneNode(const Request& request) {
    GameServer& server = request.server;
    const Rules& rules = server.rules();
    std::string file =
        Rules::child(rules.book("ZoneBook").child("zones"), "zone", request.get(ZONE_ID)).attribute("xml").value();
    file = file.substr(0, file.rfind(".xml"));
    const pugi::xml_node node =
        Rules::child(rules.book(file).child("zone").child("nodes"), "node", request.get(ZONE_NODE_ID));
    const pugi::xml_node way = difficultyOf(rules, node, request.get(ZONE_DIFFICULTY));
    Message scene;
    copyValues(request.message, scene, ZONE_ID, ZONE_NODE_ID, ZONE_DIFFICULTY);
    request.player().pay(ENERGY, way.attribute("energy").as_int());
    DungeonRoom::open(server, request.player(), DungeonRoom::ZONE, way.attribute("dungeon").value(),
                      request.get(TEAMMATES), scene, Rules::stacks(way.child("rewards")));
    return request.player().timers();
}

Message enterRaid(const Request& request) {
    const Rules& rules = request.server.rules();
    const pugi::xml_node raid = rules.book("RaidBook").find_node([&](pugi::xml_node row) {
        return std::string_view(row.name()) == "raid" && row.attribute("id").as_int() == request.get(RAID_ID);
    });
    const pugi::xml_node way = difficultyOf(rules, raid, request.get(RAID_DIFFICULTY));
    pugi::xml_node dungeon = rules.book("DungeonBook").child("dungeon");
    for (int i = 0; i < way.attribute("dungeon").as_int(); i++)
        dungeon = dungeon.next_sibling("dungeon");
    request.player().pay(SHARDS, way.attribute("shards").as_int());
    DungeonRoom::open(request.server, request.player(), DungeonRoom::RAID, dungeon.attribute("link").value(),
                      request.get(TEAMMATES), {}, request.server.loot(3));
    return request.player().timers();
}

Message playersOnline(const Request& request) {
    std::vector<int> ids;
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
    {GameCommand::ENTER_INSTANCE, enterInstance}, {GameCommand::ENTER_ZONE_NODE, enterZoneNode},
    {GameCommand::ENTER_RAID, enterRaid},         {GameCommand::PLAYERS_ONLINE, playersOnline},
    {GameCommand::IDLE_RESPONSE, done},           {GameCommand::TEST_RESPONSE, testResponse},
    {GameCommand::RECONNECT_DUNGEON, done},
};

}  // namespace

Commands gameCommands() {
    return COMMANDS;
}

}  // namespace world
