/*
 * Hands the player's own mounts, or one given mount, to the window that shows them; the town's way
 * in goes through the feature check, the others straight to the dialog manager.
 */
#include "ui/mount/MountOpeners.h"

#include "hub/Features.h"
#include "model/character/Character.h"
#include "ui/mount/MountSelectWindow.h"
#include "ui/mount/MountWindow.h"

void showMounts(GameScreen* parent) {
    showFeatureWindow<MountSelectWindow>(Feature::MOUNTS, parent, me().mounts, true);
}

void showMountSelectWindow(GameScreen* parent) {
    // A list that is already open stays as it is, so a second call makes no duplicate.
    if (!DialogManager::find<MountSelectWindow>())
        DialogManager::showDialog(make<MountSelectWindow>(me().mounts, true), {.parent = parent});
}

void showMountWindow(const Ref<MountData>& mount, int tier, bool fromSelection) {
    DialogManager::showDialog(make<MountWindow>(mount, tier),
                              {.parent = fromSelection ? DialogManager::find<MountSelectWindow>() : nullptr});
}
