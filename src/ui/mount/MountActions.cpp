#include "ui/mount/MountActions.h"

#include "hub/BattleScene.h"
#include "hub/DungeonScenes.h"
#include "model/item/ItemRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Parse.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/TextWindow.h"

bool checkMountScene() {
    if (!currentDungeon() && !currentBattle())
        return true;
    showErrorCode(currentDungeon() ? ErrorCode::ALREADY_IN_DUNGEON : ErrorCode::ALREADY_IN_BATTLE);
    return false;
}

void showMountHelp(GameScreen* parent) {
    DialogManager::showDialog(make<TextWindow>(ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_MOUNT),
                                               Util::parseMultiLine(lang::MOUNT_HELP_DESC())),
                              {.parent = parent});
}
