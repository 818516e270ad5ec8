#include "ui/brawl/BrawlOpeners.h"

#include "ui/dialog/Dialogs.h"

void showBrawlWindow(GameScreen*) {
    showNotYet();
}

void showBrawlRoomWindow(const Message&) {
    showNotYet();
}

bool isBrawlRoomWindowOpen() {
    return false;
}
