#include "hub/BattleScene.h"

#include "dalcs/GameDALC.h"
#include "hub/DungeonScenes.h"
#include "hub/Scenes.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/music/MusicBook.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "server/ErrorCode.h"
#include "ui/battle/Battle.h"
#include "ui/brawl/BrawlActions.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonContact.h"
#include "ui/event/EventOpeners.h"

namespace {

// The other types reopen nothing.
constexpr struct {
    BattleType::Type type;
    void (*open)();
} WINDOWS_AFTER_BATTLE[] = {
    {BattleType::TYPE_PVP_EVENT, [] { showPvPWindow(); }},
    {BattleType::TYPE_GAUNTLET_EVENT, [] { showGauntletWindow(); }},
    {BattleType::TYPE_GVG_EVENT, [] { showGvGWindow(); }},
    {BattleType::TYPE_INVASION_EVENT, [] { showInvasionWindow(); }},
    {BattleType::TYPE_BRAWL, [] { showBrawlWindow(); }},
};

}  // namespace

BattleScene::BattleScene() {
    GameDALC::on(GameDALC::ENTER_BATTLE, this, [this](const Message& entry) { onEnterBattle(entry); });
}

BattleScene::~BattleScene() = default;

void BattleScene::onEnterBattle(const Message& entry) {
    DialogManager::hideLoading();
    const Ref<Battle> battle = entry.has(wire::ERROR_CODE) ? nullptr : Battle::fromMessage(entry);
    DungeonScenes& runs = mine<DungeonScenes>();
    Dungeon* run = runs.ending() ? nullptr : runs.dungeon();
    if (!battle) {
        if (run && !_battle)
            run->contact->cancelEncounter();
        return scenes()->refuse(entry.get(wire::ERROR_CODE, ErrorCode::ROOM_NOT_AVAILABLE));
    }
    if (run)
        run->pauseForBattle();
    clear();
    _battle = battle;
    battle->addEventListener(Event::COMPLETE, this, &BattleScene::onCompleteBattle);
    std::vector<Ref<Asset>> art;
    if (battle->field->background())
        art.emplace_back(battle->field->background());
    const auto start = [&started = *battle] { started.start(); };
    // A transition that another scene cuts short swaps, but is never done.
    const auto startAnyway = [start, owner = battle.get()] { DelayFunction::delay(1, owner, start); };
    scenes()->enter(Scenes::BATTLE, battle, art,
                    {.owner = battle.get(), .swapped = startAnyway, .done = start, .cover = "show/cover-battle"});
    // The battle has cut short the end of a run, whose window must not open over it.
    if (runs.ending())
        runs.clear();
    if (!AppInfo::TESTING)
        AudioManager::playSoundLink(SoundRef::BATTLE_TRANSITION);
    if (battle->venue.music)
        AudioManager::playMusic(battle->venue.music);
}

// The next battle may have come before the swap; then nothing is reopened.
void BattleScene::onCompleteBattle() {
    const auto swap = [this, ended = Weak(_battle), type = _battle->type] {
        if (_battle != ended.get())
            return;
        _battle = nullptr;
        if (Dungeon* run = currentDungeon())
            run->contact->resumeMusic();
        reopen(type);
    };
    const auto complete = [this] {
        if (Dungeon* run = currentDungeon(); run && !_battle)
            run->resumeAfterBattle();
    };
    scenes()->leave(Scenes::BATTLE, {.owner = this, .swapped = swap, .done = complete});
}

void BattleScene::reopen(int battleType) {
    if (battleType == BattleType::TYPE_BRAWL && std::exchange(brawlRejoin, false))
        return doBrawlRejoin();
    for (const auto& [type, open] : WINDOWS_AFTER_BATTLE)
        if (type == battleType)
            open();
}

void BattleScene::clear() {
    if (const Ref<Battle> battle = std::exchange(_battle, nullptr))
        battle->clear();
}

Battle* currentBattle() {
    return scenes() ? mine<BattleScene>().battle() : nullptr;
}

void setBrawlRejoin(bool rejoin) {
    mine<BattleScene>().brawlRejoin = rejoin;
}
