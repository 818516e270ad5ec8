#include "localworld/game/Controls.h"

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "runtime/time/Timer.h"
#include "server/BrawlConstants.h"
#include "server/GameConstants.h"
#include "server/GvGConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct AllControls {
    // The initial controls of an instance that is not in the map yet.
    Controls standard;
    std::map<std::string, Controls> byInstance;

    void forEach(const std::function<void(Controls&)>& change) {
        change(standard);
        for (auto& [instance, controls] : byInstance)
            change(controls);
    }
};

bool isDue(const Controls& controls) {
    return controls.shutdown != 0 && controls.shutdown <= nowMilliseconds();
}

// An instance that has shut down is up again at once.
void shutDownIfDue(GameServer& server) {
    for (const auto& player : server.players())
        if (player->session && isDue(controlsOf(server, *player->session)))
            disconnectSoon(*player);
    server.state<AllControls>().forEach([](Controls& controls) {
        if (isDue(controls))
            controls.shutdown = 0;
    });
}

const Feature CONTROLS({.tick = shutDownIfDue});

}  // namespace

Controls& controlsOf(const GameServer& server, const Session& session) {
    AllControls& all = server.state<AllControls>();
    return all.byInstance.try_emplace(session.instance(), all.standard).first->second;
}

void changeControls(const Request& request, const std::function<void(Controls&)>& change) {
    if (request.get(NOTIFICATION_INSTANCE))
        change(controlsOf(request.server, request.session));
    else
        request.server.state<AllControls>().forEach(change);
}

void checkBattlesEnabled(const GameServer& server, const Session& session, int family, int command) {
    static constexpr std::pair<int, int> OPENINGS[] = {
        {PVP_DALC, int(PvPCommand::EVENT_ENTER)},      {PVP_DALC, int(PvPCommand::EVENT_BATTLE)},
        {PVP_DALC, int(PvPCommand::DUEL_SEND)},        {PVP_DALC, int(PvPCommand::DUEL_ACCEPT)},
        {GVG_DALC, int(GvGCommand::EVENT_ENTER)},      {GVG_DALC, int(GvGCommand::EVENT_BATTLE)},
        {GAUNTLET_DALC, int(RunCommand::EVENT_ENTER)}, {INVASION_DALC, int(RunCommand::EVENT_ENTER)},
        {BRAWL_DALC, int(BrawlCommand::START)}};
    if (controlsOf(server, session).battlesDisabled && std::ranges::count(OPENINGS, std::pair(family, command)))
        throw Refusal{ErrorCode::BATTLES_DISABLED};
}

void disconnectSoon(const Player& player) {
    if (Session* session = player.session)
        Timers::after(0, session, [session] { session->disconnect(); });
}

}  // namespace world
