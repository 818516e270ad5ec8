/*
 * Reads and changes the mode of the room that the scenes hold, and copes with there being no
 * scenes or no room yet.
 */
#include "ui/instance/RoomMode.h"

#include "hub/CheckChain.h"
#include "hub/Hud.h"
#include "hub/Scenes.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/Instance.h"

RoomMode roomMode() {
    return scenes() && scenes()->instance() ? scenes()->instance()->mode() : RoomMode::NONE;
}

void setRoomMode(RoomMode mode) {
    const Ref<Instance> room = scenes() ? scenes()->shownRoom() : nullptr;
    // Setting the same mode again must neither close dialogs nor start the check chain.
    if (!room || mode == room->mode())
        return;
    if (mode != RoomMode::NONE)
        DialogManager::clearDialogs(DialogManager::Clear::ROOM_MODE);
    room->setMode(mode);
    updateHud();
    if (mode == RoomMode::NONE)
        runCheckChain();
}
