#include "hub/Engaged.h"

#include "hub/BattleScene.h"
#include "hub/DungeonScenes.h"
#include "server/ErrorCode.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/dialog/Dialogs.h"

bool isEngaged() {
    return currentBattle() || currentDungeon() || mine<DungeonScenes>().ending() || isBrawlRoomWindowOpen();
}

bool checkOutOfAction() {
    if (!currentDungeon() && !currentBattle())
        return true;
    showErrorCode(currentDungeon() ? ErrorCode::ALREADY_IN_DUNGEON : ErrorCode::ALREADY_IN_BATTLE);
    return false;
}
