/*
 * Disconnects when the game has been updated, and offers the way back to a dungeon run on another
 * server instance. The push only stores the instance and starts the check chain;
 * checkReconnectDungeon() takes it from there and asks the player.
 */
#include "hub/pushes/ServerPushes.h"

#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/CheckChain.h"
#include "model/language/TextKey.h"
#include "model/server/ServerBook.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"

void ServerPushes::created() {
    GameDALC::on(GameDALC::GAME_UPDATE, this, [](const Message&) {
        ServerExtension::disconnect({.error = "ui_game_updated"_text(), .closeText = "ui_connect"_text()});
    });
    GameDALC::on(GameDALC::RECONNECT_DUNGEON, this, [this](const Message& push) { onReconnectDungeon(push); });
}

void ServerPushes::onReconnectDungeon(const Message& push) {
    const std::string& serverID = push.get(wire::SERVER_RECONNECT_ID);
    // An instance that the current server does not list is ignored, and one stored earlier then
    // stays.
    const Ref<ServerRef> world = ServerBook::lookup(saveState().serverID());
    if (serverID.empty() || !world || !world->getInstance(serverID))
        return;
    _dungeonServerID = serverID;
    runCheckChain();
}

bool ServerPushes::checkReconnectDungeon() {
    // Emptied as it is read, so a second call finds nothing to ask. The answer comes later, hence
    // the lambda's own copy.
    const std::string serverID = std::exchange(_dungeonServerID, {});
    if (serverID.empty())
        return false;
    confirm(
        this, "error_name"_text(), "dungeon_reconnect_confirm"_text(),
        [serverID] { ServerExtension::disconnect({.relog = true, .serverInstanceID = serverID}); },
        [] { GameDALC::doReconnectDungeon(true); });
    return true;
}
