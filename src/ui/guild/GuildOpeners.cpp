#include "ui/guild/GuildOpeners.h"

#include "ui/dialog/Dialogs.h"

void showGuildWindow(int, bool) {
    showNotYet();
}

void reopenGuildWindows() {}

void showGuildInventoryWindow(const Ref<GuildData>&) {
    showNotYet();
}

bool isGuildApplicationWindowOpen() {
    return false;
}

void removeListedGuildInvite(int) {}
