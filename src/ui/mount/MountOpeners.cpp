#include "ui/mount/MountOpeners.h"

#include "ui/dialog/Dialogs.h"

void showMountWindow(GameScreen*) {
    showNotYet();
}
