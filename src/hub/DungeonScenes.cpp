#include "hub/DungeonScenes.h"

#include "dalcs/GameDALC.h"
#include "extensions/DungeonExtension.h"
#include "hub/CheckChain.h"
#include "hub/Scenes.h"
#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "model/dungeon/DungeonRef.h"
#include "model/language/TextKey.h"
#include "model/music/MusicBook.h"
#include "model/platform/AppInfo.h"
#include "model/platform/GameAnalytics.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Memory.h"
#include "server/ErrorCode.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dungeon/Dungeon.h"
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
            showZoneWindow(dungeon.extension->defeated());
            if (dungeon.extension->defeated() && AppInfo::isMobile())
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
}

DungeonScenes::~DungeonScenes() = default;

void DungeonScenes::clear() {
    _dungeon = nullptr;
    _ending = false;
}

void DungeonScenes::onEnterDungeon(const Message& message) {
    DialogManager::hideLoading();
    if (message.has(wire::ERROR_CODE))
        return scenes()->refuse(message.get(wire::ERROR_CODE));
    const Ref<Dungeon> dungeon = Dungeon::fromMessage(message);
    if (!dungeon) {
        make<DungeonExtension>(message)->abandon();
        return scenes()->refuse(ErrorCode::ROOM_NOT_AVAILABLE);
    }
    // The old run stays on the screen until the swap, but hears nothing more.
    if (_dungeon)
        _dungeon->extension->clear();
    _dungeon = dungeon;
    _ending = false;
    dungeon->addEventListener(Event::COMPLETE, this, &DungeonScenes::onExit);
    scenes()->enter(Scenes::DUNGEON, dungeon, {dungeon->asset()}, {.owner = this, .done = [this] { onEntered(); }});
    AudioManager::playMusic(dungeon->dungeonRef->music);
    AudioManager::playSoundLink(SoundRef::DUNGEON_ENTER);
}

void DungeonScenes::onEntered() {
    if (!_dungeon || _ending)
        return;
    _dungeon->checkTutorial();
    gameAnalytics().missionBegin(missionOf(*_dungeon));
}

void DungeonScenes::onExit() {
    _ending = true;
    const auto done = [this] {
        if (_dungeon && _dungeon->extension->rewards().empty())
            finish();
    };
    scenes()->leave(Scenes::DUNGEON, {.owner = this, .swapped = [this] { showLoot(); }, .done = done});
}

// Every run that ends is reported as completed.
void DungeonScenes::showLoot() {
    if (!_ending)
        return;
    if (const ItemDatas& rewards = _dungeon->extension->rewards(); !rewards.empty())
        showItems(rewards, {.added = true, .name = "ui_rewards"_text(), .adEnable = true})
            ->addEventListener(Event::CLOSE, this, &DungeonScenes::finish);
    gameAnalytics().missionCompleted(missionOf(*_dungeon));
}

void DungeonScenes::finish() {
    if (!std::exchange(_ending, false))
        return;
    const Ref<Dungeon> dungeon = std::exchange(_dungeon, nullptr);
    Util::runGarbageCollection();
    const bool chainOpened = checkTutorial(), customizing = checkCharacter();
    if (!chainOpened && !customizing && !Tutorial::hasPopup())
        reopenWindowOf(*dungeon);
}

Dungeon* currentDungeon() {
    return scenes() ? mine<DungeonScenes>().dungeon() : nullptr;
}
