#include "ui/zone/ZoneOpeners.h"

#include "dalcs/GameDALC.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/tutorial/TutorialState.h"
#include "model/zone/ZoneBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/team/TeamOpeners.h"
#include "ui/zone/ZoneNodeDifficultyWindow.h"
#include "ui/zone/ZoneNodeSingleWindow.h"
#include "ui/zone/ZoneNodeWindow.h"
#include "ui/zone/ZoneWindow.h"

namespace {

struct KeptZoneWindow : LoginPart {
    void clear() override { window = nullptr; }

    Ref<ZoneWindow> window;
};

// Null for a node that cannot be entered at its first difficulty.
Ref<GameScreen> makeNodeWindow(const Ref<ZoneNodeRef>& node) {
    const bool completed = me().nodeIsCompleted(node->zoneID, node->id);
    if (completed && node->lastDifficulty() > 0)
        return make<ZoneNodeDifficultyWindow>(*node);
    const Ref<ZoneNodeDifficultyRef> entry = node->getFirstDifficultyRef();
    if (!entry)
        return nullptr;
    if (completed)
        return make<ZoneNodeSingleWindow>(entry);
    return make<ZoneNodeWindow>(entry);
}

}  // namespace

void showZoneWindow(bool defeated) {
    const Ref<ZoneRef> zone = me().getZoneRef();
    if (!zone || DialogManager::find<ZoneWindow>())
        return;
    Ref<ZoneWindow>& window = mine<KeptZoneWindow>().window;
    if (!window)
        window = make<ZoneWindow>(zone);
    window->setDefeated(defeated);
    DialogManager::showDialog(window);
}

void showZoneNodeWindow(const Ref<ZoneNodeRef>& node, GameScreen& map) {
    if (const Ref<GameScreen> window = makeNodeWindow(node))
        DialogManager::showDialog(window, {.parent = &map, .currencies = {CurrencyRef::CURRENCY_ENERGY}});
}

void enterZoneNode(const Ref<ZoneNodeDifficultyRef>& entry, GameScreen& window) {
    chooseTeam(window, TeamData::TYPE_PVE, entry->teamRules, [entry, &window](const Teammates& team) {
        checkTutorialChanges();
        askToEnterDungeon(window,
                          GameDALC::doEnterZoneNode(entry->zoneID, entry->nodeID, entry->difficultyRef->id, team));
    });
}

void askToEnterDungeon(GameScreen& window, const Ref<Request>& request) {
    ask(window, request,
        {.disable = false,
         .keepLoading = true,
         .always = [](const Message& reply) { me().checkTimerChanges(reply); },
         .apply = [](const Message&) { myAnalytics().incrementValue(Analytics::DUNGEONS_PLAYED); }});
}
