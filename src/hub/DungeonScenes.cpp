#include "hub/DungeonScenes.h"

#include "dalcs/GameDALC.h"
#include "extensions/DungeonExtension.h"
#include "hub/BattleScene.h"
#include "hub/CheckChain.h"
#include "hub/Scenes.h"
#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "model/dungeon/DungeonRef.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/GameAnalytics.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Memory.h"
#include "server/ErrorCode.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonProgress.h"
#include "ui/event/EventOpeners.h"
#include "ui/item/ItemListWindow.h"
#include "ui/raid/RaidOpeners.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/zone/ZoneOpeners.h"

namespace {

std::string missionOf(const Dungeon& dungeon) {
    return std::to_string(dungeon.dungeonRef->id);
}

void reopenWindowOf(const Dungeon& dungeon) {
    switch (dungeon.type) {
        case Dungeon::TYPE_ZONE:
            showZoneWindow(dungeon.progress->defeated());
            if (dungeon.progress->defeated() && AppInfo::isMobile())
                gameAnalytics().missionFailed(missionOf(dungeon), "Fail");
            return;
        case Dungeon::TYPE_RAID:
            return showRaidWindow();
        case Dungeon::TYPE_RIFT:
            return showRiftWindow();
        case Dungeon::TYPE_GVE:
            return showGvEWindowAfterRun();
        default:
            return;
    }
}

}  // namespace

DungeonScenes::DungeonScenes() {
    GameDALC::on(GameDALC::ENTER_DUNGEON, this, [this](const Message& message) { onEnterDungeon(message); });
    GameDALC::on(GameDALC::ENTER_INSTANCE, this, [](const Message& message) {
        // Once the exit has been asked for, the next room confirms it. At any other time the room waits below the run.
        Dungeon* run = currentDungeon();
        if (run && run->extension->phase() == DungeonExtension::LEAVING && !message.has(wire::ERROR_CODE))
            run->progress->end();
    });
}

DungeonScenes::~DungeonScenes() = default;

void DungeonScenes::onEnterDungeon(const Message& message) {
    if (message.has(wire::ERROR_CODE))
        return scenes()->refuse(message.get(wire::ERROR_CODE));
    const Ref<Dungeon> dungeon = Dungeon::fromMessage(message);
    if (!dungeon) {
        make<DungeonExtension>(message)->abandon();
        return scenes()->refuse(ErrorCode::ROOM_NOT_AVAILABLE);
    }
    // The old run stays on the screen until the swap, but hears nothing more.
    if (Dungeon* last = currentDungeon())
        last->extension->clear();
    Dungeon* run = dungeon.get();
    run->on(Event::COMPLETE, this, [=, this] { onExit(*run); });
    scenes()->enter({.place = Scenes::DUNGEON,
                     .screen = dungeon,
                     .assets = {dungeon->asset()},
                     .music = dungeon->dungeonRef->music,
                     .onCovered = [=] { run->pauseForBattle(); },
                     .onTop = [=, this] { onTop(*run); }});
    AudioManager::playSoundLink(SoundRef::DUNGEON_ENTER);
}

void DungeonScenes::onTop(Dungeon& run) {
    if (run.extension->phase() == DungeonExtension::BATTLE)
        return run.resumeAfterBattle();
    run.checkTutorial();
    gameAnalytics().missionBegin(missionOf(run));
}

void DungeonScenes::onExit(Dungeon& run) {
    _ended = &run;
    const auto settled = [this] {
        if (!_loot)
            finish();
    };
    scenes()->leave(
        run, [this] { showLoot(); }, settled);
}

// Every run that ends is reported as completed.
void DungeonScenes::showLoot() {
    gameAnalytics().missionCompleted(missionOf(*_ended));
    const ItemDatas& rewards = _ended->progress->rewards();
    if (rewards.empty() || currentBattle() || currentDungeon())
        return;
    _loot = showItems(rewards, {.added = true, .name = lang::UI_REWARDS(), .adEnable = true});
    _loot->addEventListener(Event::CLOSE, this, &DungeonScenes::finish);
}

// The next scene may have come already, and has closed the loot.
void DungeonScenes::finish() {
    const Ref<Dungeon> run = std::exchange(_ended, nullptr);
    if (!run || currentBattle() || currentDungeon())
        return;
    Util::runGarbageCollection();
    const bool chainOpened = runCheckChain(), customizing = checkCharacter();
    if (!chainOpened && !customizing && !Tutorial::hasPopup())
        reopenWindowOf(*run);
}

Dungeon* currentDungeon() {
    return scenes() ? dynamic_cast<Dungeon*>(scenes()->latest(Scenes::DUNGEON)) : nullptr;
}
