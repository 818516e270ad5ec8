#include "ui/character/CharacterOpeners.h"

#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "ui/character/CharacterCustomizeWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/instance/Instance.h"

void showCharacterWindow() {
    showNotYet();
}

void showPlayer(int, int, const std::string&) {
    showNotYet();
}

// Only in a room, never during a dungeon run or a battle.
bool checkCharacter() {
    if (!scenes()->instance() || scenes()->current() != scenes()->instance() || !me().getForceCharacterCustomize())
        return false;
    DialogManager::showDialog(make<CharacterCustomizeWindow>());
    return true;
}
