// Where the player goes, and who else is there.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/rooms/TownRoom.h"

namespace world {

using namespace ServerConstants;

namespace {

Message enterInstance(const Request& request) {
    return TownRoom::arrive(request.server, request.player(), request.get(INSTANCE_ID));
}

Message enterZoneNode(const Request&) {
    throw Refusal{ErrorCode::DUNGEONS_DISABLED};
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
    {GameCommand::ENTER_RAID, enterZoneNode},     {GameCommand::PLAYERS_ONLINE, playersOnline},
    {GameCommand::IDLE_RESPONSE, done},           {GameCommand::TEST_RESPONSE, testResponse},
    {GameCommand::RECONNECT_DUNGEON, done},
};

}  // namespace

Commands gameCommands() {
    return COMMANDS;
}

}  // namespace world
