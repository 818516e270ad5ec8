/*
 * Gives the rest of the game plain functions for opening event windows. Windows tied to a feature
 * go through showFeatureWindow, which may hold one back for its intro, while the event rankings go
 * straight to DialogManager. The guild events first check for a guild and lead to the guild window
 * without one.
 */
#include "ui/event/EventOpeners.h"

#include "hub/Features.h"
#include "model/character/CharacterData.h"
#include "ui/event/EventTargetWindow.h"
#include "ui/gauntlet/GauntletEventWindow.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/gve/GvEEventWindow.h"
#include "ui/gve/GvEEventZoneNodeWindow.h"
#include "ui/gvg/GvGEventWindow.h"
#include "ui/invasion/InvasionEventWindow.h"
#include "ui/leaderboard/EventLeaderboardWindow.h"
#include "ui/leaderboard/LeaderboardWindow.h"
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

void showGvGWindow() {
    if (me().hasGuild())
        showFeatureWindow<GvGEventWindow>(Feature::GVG, nullptr);
    else
        showGuildWindow();
}

// A window that has to wait for its intro opens without the node.
void showGvEWindow(int nodeID) {
    if (!me().hasGuild())
        return showGuildWindow();
    // A window that is already open stays as it is, and `nodeID` is ignored.
    if (DialogManager::find<GvEEventWindow>())
        return;
    showFeatureWindow<GvEEventWindow>(Feature::GVE, nullptr);
    // Looked up again because the call above may not have opened it yet. Node 0 is valid, so only
    // negative ids are skipped.
    if (GvEEventWindow* window = DialogManager::find<GvEEventWindow>(); window && nodeID >= 0)
        window->showZone(nodeID);
}

void showGvEWindowAfterRun() {
    // The exchange happens before the call, so the node is forgotten even if the player has no
    // guild or the window is already open. A second call then passes -1.
    showGvEWindow(std::exchange(mine<RecentGvENode>().nodeID, -1));
}

void showInvasionWindow(GameScreen* parent) {
    showFeatureWindow<InvasionEventWindow>(Feature::INVASION, parent);
}

void showLeaderboardWindow() {
    showFeatureWindow<LeaderboardWindow>(Feature::LEADERBOARD, nullptr);
}

void showEventLeaderboardWindow(int type, int eventID) {
    // Checks for any open ranking, whatever its type or event.
    if (!DialogManager::find<EventLeaderboardWindow>())
        DialogManager::showDialog(make<EventLeaderboardWindow>(type, eventID, LeaderboardDALC::TYPE_PLAYERS));
}

void showEventRanks(GameScreen& parent, int type, int board) {
    DialogManager::showDialog(make<EventLeaderboardWindow>(type, -1, LeaderboardDALC::Type(board)),
                              {.parent = &parent});
}

Ref<CharacterData> findEventTarget(int charID) {
    const EventTargetWindow* window = DialogManager::find<EventTargetWindow>();
    return window ? window->getCharacterData(charID) : nullptr;
}
