#include "hub/RoomMode.h"

#include "hub/Scenes.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/Instance.h"
#include "ui/notification/GameNotification.h"

RoomMode roomMode() {
    return scenes() && scenes()->instance() ? scenes()->instance()->mode() : RoomMode::NONE;
}

void setRoomMode(RoomMode mode) {
    const Ref<Instance> room = scenes() ? scenes()->instance() : nullptr;
    if (mode == roomMode() || !room || room != scenes()->current())
        return;
    const bool plain = mode == RoomMode::NONE;
    if (!plain)
        DialogManager::clearDialogs({});
    room->setMode(mode);
    notifications().setVisible(roomMode() == RoomMode::NONE);
    DialogManager::setChatUIVisibility(plain);
    plain ? DialogManager::showDialogUI() : DialogManager::hideDialogUI();
}
