#include "ui/raid/RaidOpeners.h"

#include "ui/dialog/Dialogs.h"

void showRaidWindow(GameScreen*) {
    showNotYet();
}
