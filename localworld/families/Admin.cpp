// The administrators' console: its login, and the commands that steer the server. AdminRecords.cpp has those for
// players and guilds.
#include <set>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/Controls.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Residents.h"
#include "localworld/game/Staff.h"
#include "localworld/rooms/DungeonRoom.h"
#include "runtime/storage/Compression.h"
#include "server/AdminConstants.h"
#include "server/BattleConstants.h"
#include "server/DungeonConstants.h"
#include "server/GameConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int SHUTDOWN_MINUTES = 2;

Message login(const Request& request) {
    logInAdmin(request, request.get(USER_PASSWORD));
    return {};
}

// The players connected to the request's instance, or with `everywhere` to any instance.
std::vector<const Player*> connected(const Request& request, bool everywhere) {
    std::vector<const Player*> players;
    for (const auto& player : request.server.players())
        if (player->session && (everywhere || player->session->instance() == request.session.instance()))
            players.push_back(player.get());
    return players;
}

void broadcast(const Request& request, const std::string& text) {
    for (const Player* player : connected(request, !request.get(NOTIFICATION_INSTANCE)))
        notify(*player, Notification::MESSAGE, request.player(), text);
}

Message announce(const Request& request) {
    broadcast(request, request.get(NOTIFICATION_DATA));
    return {};
}

template <bool Controls::*DISABLED, auto& KEY>
Message setSwitch(const Request& request) {
    changeControls(request, [&](Controls& controls) { controls.*DISABLED = request.get(KEY); });
    return {};
}

Message setThreadPool(const Request& request) {
    if (request.get(SERVER_THREAD_POOL) <= 0)
        throw Refusal{ErrorCode::INVALID_QTY};
    controlsOf(request.server, request.session).threadPool = request.get(SERVER_THREAD_POOL);
    return {};
}

Message shutDown(const Request& request) {
    const bool start = request.get(SERVER_SHUTDOWN.as<bool>());
    const std::int64_t due = start ? nowMilliseconds() + SHUTDOWN_MINUTES * 60'000 : 0;
    changeControls(request, [=](Controls& controls) { controls.shutdown = due; });
    broadcast(request, start ? "The server shuts down in " + std::to_string(SHUTDOWN_MINUTES) + " minutes."
                             : "The shutdown is called off.");
    return {};
}

Message infoGeneral(const Request& request) {
    const auto online = std::ranges::count_if(request.server.players(), &Player::online);
    return Message().put(SERVER_CHARACTERS, int(online));
}

Message infoServer(const Request& request) {
    std::set<const Fight*> battles;
    int dungeons = 0;
    for (const Player* player : connected(request, false)) {
        if (player->fight)
            battles.insert(player->fight.get());
        dungeons += dynamic_cast<const DungeonRoom*>(player->room.get()) != nullptr;
    }
    const Controls& controls = controlsOf(request.server, request.session);
    return Message()
        .put(STATISTICS_DISABLED, controls.statisticsDisabled)
        .put(BATTLE_DISABLED, controls.battlesDisabled)
        .put(DUNGEON_DISABLED, controls.dungeonsDisabled)
        .put(SERVER_THREAD_POOL, controls.threadPool)
        .put(SERVER_BATTLES, int(battles.size()))
        .put(SERVER_DUNGEONS, dungeons)
        .put(SERVER_SHUTDOWN, controls.shutdown == 0 ? 0 : controls.shutdown - nowMilliseconds());
}

Message infoExchange(const Request& request) {
    return listOf(scrapOf(request.server.rules(), {{request.get(ITEM_ID), request.get(ITEM_TYPE)}}));
}

// All of the tables are taken, or none: each must be well-formed, and stand in for one that the world has.
Message uploadTables(const Request& request) {
    std::map<std::string, std::string> tables;
    for (const Message& entry : request.get(XMLS)) {
        const std::string text = uncompressString(entry.get(XML_DATA).data, Message::MAX_SIZE);
        if (!request.server.rules().has(entry.get(XML_NAME)) || !pugi::xml_document().load_string(text.c_str()))
            throw Refusal{ErrorCode::INVALID_ITEM};
        tables[entry.get(XML_NAME)] = text;
    }
    for (const auto& [name, text] : tables)
        request.server.uploadTable(name, text);
    return {};
}

Message clearTables(const Request& request) {
    request.server.clearUploads();
    return {};
}

// The way back from an upload with which no client can log in.
const Feature UPLOADS({.commands = {{"unload", "", "drops the data tables that administrators have uploaded",
                                     [](GameServer& server, std::istream&) {
                                         server.clearUploads();
                                         return std::string();
                                     }}}});

constexpr Command COMMANDS[] = {
    {AdminCommand::LOGIN, login},
    {AdminCommand::GLOBAL_MESSAGE, forAdmins<announce>, Command::HEARD},
    {AdminCommand::CHECK_INFO, forAdmins<done>},
    {AdminCommand::INFO_GENERAL, forAdmins<infoGeneral>},
    {AdminCommand::INFO_SERVER, forAdmins<infoServer>},
    {AdminCommand::INFO_EXCHANGE, forAdmins<infoExchange>},
    {AdminCommand::DISABLE_STATISTICS, forAdmins<setSwitch<&Controls::statisticsDisabled, STATISTICS_DISABLED>>},
    {AdminCommand::DISABLE_BATTLES, forAdmins<setSwitch<&Controls::battlesDisabled, BATTLE_DISABLED>>},
    {AdminCommand::DISABLE_DUNGEONS, forAdmins<setSwitch<&Controls::dungeonsDisabled, DUNGEON_DISABLED>>},
    {AdminCommand::UPDATE_THREAD_POOL, forAdmins<setThreadPool>},
    {AdminCommand::SHUTDOWN, forAdmins<shutDown>},
    {AdminCommand::UPLOAD_XMLS, forAdmins<uploadTables>},
    {AdminCommand::CLEAR_XMLS, forAdmins<clearTables>},
    {AdminCommand::UPLOAD_PROPERTIES, forAdmins<done>},
};

}  // namespace

Commands adminCommands() {
    return COMMANDS;
}

}  // namespace world
