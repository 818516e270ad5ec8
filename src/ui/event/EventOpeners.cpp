#include "ui/event/EventOpeners.h"

#include "hub/Features.h"
#include "model/character/CharacterData.h"
#include "ui/dialog/Dialogs.h"
#include "ui/gauntlet/GauntletEventWindow.h"
#include "ui/rift/RiftEventWindow.h"

void showPvPWindow() {
    showNotYet();
}

void showRiftWindow(GameScreen* parent) {
    showFeatureWindow<RiftEventWindow>(Feature::RIFT, parent);
}

void showGauntletWindow(GameScreen* parent) {
    showFeatureWindow<GauntletEventWindow>(Feature::GAUNTLET, parent);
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

void showEventRanks(GameScreen&, int, int) {
    showNotYet();
}

Ref<CharacterData> findEventTarget(int) {
    return nullptr;
}
