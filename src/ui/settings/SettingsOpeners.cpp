/*
 * Each call hands a newly made settings window to the dialog manager.
 */
#include "ui/settings/SettingsOpeners.h"

#include "ui/dialog/DialogManager.h"
#include "ui/settings/GameSettingsWindow.h"

void showSettingsWindow() {
    DialogManager::showDialog(make<GameSettingsWindow>());
}
