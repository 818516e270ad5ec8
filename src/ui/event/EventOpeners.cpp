#include "ui/event/EventOpeners.h"

#include "model/character/CharacterData.h"
#include "ui/dialog/Dialogs.h"

void showPvPWindow() {
    showNotYet();
}

void showRiftWindow(GameScreen*) {
    showNotYet();
}

void showGauntletWindow(GameScreen*) {
    showNotYet();
}

void showGvGWindow(GameScreen*) {
    showNotYet();
}

void showGvEWindow(int) {
    showNotYet();
}

void showGvEWindowAfterRun() {
    showGvEWindow();
}

void showInvasionWindow(GameScreen*) {
    showNotYet();
}

void showLeaderboardWindow() {
    showNotYet();
}

void showEventLeaderboardWindow(int, int) {
    showNotYet();
}

Ref<CharacterData> findEventTarget(int) {
    return nullptr;
}
