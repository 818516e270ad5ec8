#include "ui/character/CharacterOpeners.h"

#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "server/CharacterConstants.h"
#include "ui/character/CharacterCustomizeWindow.h"
#include "ui/character/CharacterStatWindow.h"
#include "ui/character/CharacterWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/instance/Instance.h"
#include "ui/tutorial/Tutorial.h"

namespace {

struct PostponedCheck : LoginPart {
    Weak<Instance> room;
};

}  // namespace

void showCharacterWindow() {
    if (!findCharacterWindow())
        DialogManager::showDialog(make<CharacterWindow>());
}

GameScreen* findCharacterWindow() {
    return DialogManager::find<CharacterWindow>();
}

GameScreen* showCharacterStatWindow() {
    return DialogManager::showDialog(make<CharacterStatWindow>());
}

void showCharacterCustomizeWindow() {
    if (!DialogManager::find<CharacterCustomizeWindow>())
        DialogManager::showDialog(make<CharacterCustomizeWindow>());
}

// What the reply leaves out stays as it is.
void applyStats(const Message& reply) {
    const CharacterStats old = me().stats();
    me().setPoints(reply.get(ServerConstants::CHARACTER_POINTS, me().points()));
    me().setStats({reply.get(ServerConstants::CHARACTER_POWER, old.power),
                   reply.get(ServerConstants::CHARACTER_STAMINA, old.stamina),
                   reply.get(ServerConstants::CHARACTER_AGILITY, old.agility)});
}

void postponeCharacterCheck() {
    mine<PostponedCheck>().room = scenes()->shownRoom();
}

// Only in a room, never during a dungeon run or a battle.
bool checkCharacter() {
    Instance* room = scenes()->shownRoom();
    if (!room || room == mine<PostponedCheck>().room.get() || !me().getForceCharacterCustomize())
        return false;
    // The end of a run asks right after the check chain, which may have opened the window or a hint.
    if (Tutorial::hasPopup() || DialogManager::find<CharacterCustomizeWindow>())
        return false;
    DialogManager::showDialog(make<CharacterCustomizeWindow>());
    return true;
}
