#include "ui/guild/GuildOpeners.h"

#include "ui/dialog/Dialogs.h"

void showGuildWindow(int, bool) {
    showNotYet();
}
