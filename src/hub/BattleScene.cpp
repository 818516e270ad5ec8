#include "hub/BattleScene.h"

#include "dalcs/GameDALC.h"
#include "hub/DungeonScenes.h"
#include "hub/Scenes.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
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

void BattleScene::onEnterBattle(const Message& entry) {
    const Ref<Battle> battle = entry.has(wire::ERROR_CODE) ? nullptr : Battle::fromMessage(entry);
    Battle* last = currentBattle();
    if (!battle) {
        if (Dungeon* run = currentDungeon(); run && !last)
            run->contact->cancelEncounter();
        return scenes()->refuse(entry.get(wire::ERROR_CODE, ErrorCode::ROOM_NOT_AVAILABLE));
    }
    if (last)
        last->clear();
    battle->on(Event::COMPLETE, this, [this, ended = battle.get()] { onCompleteBattle(*ended); });
    std::vector<Ref<Asset>> art;
    if (battle->field->background())
        art.emplace_back(battle->field->background());
    scenes()->enter({.place = Scenes::BATTLE,
                     .screen = battle,
                     .assets = art,
                     .music = battle->venue.music,
                     .onTop = [started = battle.get()] { started->start(); },
                     .cover = "show/cover-battle"});
    if (!AppInfo::TESTING)
        AudioManager::playSoundLink(SoundRef::BATTLE_TRANSITION);
}

void BattleScene::onCompleteBattle(const Battle& battle) {
    scenes()->leave(battle, [type = battle.type, rejoin = std::exchange(brawlRejoin, false)] {
        // No window opens over a scene that comes next.
        if (const Dungeon* run = currentDungeon(); currentBattle() || (run && !run->stage()))
            return;
        if (type == BattleType::TYPE_BRAWL && rejoin)
            return doBrawlRejoin();
        for (const auto& [each, open] : WINDOWS_AFTER_BATTLE)
            if (each == type)
                open();
    });
}

Battle* currentBattle() {
    return scenes() ? dynamic_cast<Battle*>(scenes()->latest(Scenes::BATTLE)) : nullptr;
}

void setBrawlRejoin(bool rejoin) {
    mine<BattleScene>().brawlRejoin = rejoin;
}
