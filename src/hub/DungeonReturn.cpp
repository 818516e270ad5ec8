#include "hub/DungeonReturn.h"

#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/CheckChain.h"
#include "model/language/LanguageLink.h"
#include "model/server/ServerBook.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"

void DungeonReturn::created() {
    GameDALC::on(GameDALC::RECONNECT_DUNGEON, this, [this](const Message& push) { onPush(push); });
}

void DungeonReturn::onPush(const Message& push) {
    const std::string& serverID = push.get(wire::SERVER_RECONNECT_ID);
    const Ref<ServerRef> world = ServerBook::lookup(saveState().serverID());
    if (serverID.empty() || !world || !world->getInstance(serverID))
        return;
    _serverID = serverID;
    runCheckChain();
}

bool DungeonReturn::offer() {
    const std::string serverID = std::exchange(_serverID, {});
    if (serverID.empty())
        return false;
    confirm(
        this, lang::ERROR_NAME(), lang::DUNGEON_RECONNECT_CONFIRM(),
        [serverID] { ServerExtension::disconnect({.relog = true, .serverInstanceID = serverID}); },
        [] { GameDALC::doReconnectDungeon(true); });
    return true;
}
