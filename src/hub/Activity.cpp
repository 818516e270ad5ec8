#include "hub/Activity.h"

#include "hub/BattleScene.h"
#include "hub/DungeonScenes.h"
#include "server/ErrorCode.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/dialog/Dialogs.h"

Activity activity() {
    if (currentDungeon())
        return Activity::RUN;
    if (currentBattle())
        return Activity::BATTLE;
    if (loggedIn() && mine<DungeonScenes>().ending())
        return Activity::LOOT;
    return isBrawlRoomWindowOpen() ? Activity::BRAWL_ROOM : Activity::FREE;
}

bool checkOutOfAction() {
    const Activity now = activity();
    if (now < Activity::BATTLE)
        return true;
    showErrorCode(now == Activity::RUN ? ErrorCode::ALREADY_IN_DUNGEON : ErrorCode::ALREADY_IN_BATTLE);
    return false;
}
