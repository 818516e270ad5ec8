#include "ui/brawl/BrawlOpeners.h"

#include "hub/Features.h"
#include "server/ErrorCode.h"
#include "ui/brawl/BrawlRoomWindow.h"
#include "ui/brawl/BrawlWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/notification/GameNotification.h"

void showBrawlWindow(GameScreen* parent) {
    showFeatureWindow<BrawlWindow>(Feature::BRAWL, parent);
}

void showBrawlRoomWindow(const Message& record) {
    const Ref<BrawlRoom> room = BrawlRoom::fromMessage(record);
    if (!room)
        return showErrorCode(ErrorCode::ROOM_NOT_AVAILABLE);
    DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
    // Whoever sits in a room can accept no other.
    notifications().removeNotificationType(Notice::TYPE_BRAWL_INVITE);
    DialogManager::showDialog(make<BrawlRoomWindow>(room));
}

bool isBrawlRoomWindowOpen() {
    return DialogManager::find<BrawlRoomWindow>();
}
