#include "ui/event/EventOpeners.h"

#include "hub/Features.h"
#include "model/character/CharacterData.h"
#include "ui/dialog/Dialogs.h"
#include "ui/event/EventTargetWindow.h"
#include "ui/gauntlet/GauntletEventWindow.h"
#include "ui/gvg/GvGEventWindow.h"
#include "ui/invasion/InvasionEventWindow.h"
#include "ui/pvp/PvPEventWindow.h"
#include "ui/rift/RiftEventWindow.h"

void showPvPWindow() {
    showFeatureWindow<PvPEventWindow>(Feature::PVP, nullptr);
}

void showRiftWindow(GameScreen* parent) {
    showFeatureWindow<RiftEventWindow>(Feature::RIFT, parent);
}

void showGauntletWindow(GameScreen* parent) {
    showFeatureWindow<GauntletEventWindow>(Feature::GAUNTLET, parent);
}

void showGvGWindow(GameScreen* parent) {
    if (me().hasGuild())
        showFeatureWindow<GvGEventWindow>(Feature::GVG, parent);
    else
        showGuildWindow();
}

void showGvEWindow(int) {
    showNotYet();
}

void showGvEWindowAfterRun() {
    showGvEWindow();
}

void showInvasionWindow(GameScreen* parent) {
    showFeatureWindow<InvasionEventWindow>(Feature::INVASION, parent);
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

Ref<CharacterData> findEventTarget(int charID) {
    const EventTargetWindow* window = DialogManager::find<EventTargetWindow>();
    return window ? window->getCharacterData(charID) : nullptr;
}
