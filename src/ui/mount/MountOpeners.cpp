#include "ui/mount/MountOpeners.h"

#include "ui/dialog/Dialogs.h"

void showMountWindow(GameScreen*) {
    showNotYet();
}

void showMountSelectWindow(GameScreen*) {
    showNotYet();
}

void showMount(const Ref<MountData>&, int, bool) {
    showNotYet();
}
