#include "ui/battle/BattleEnding.h"

#include "dalcs/BattleDALC.h"
#include "events/dialog/DialogEvent.h"
#include "hub/BattleScene.h"
#include "hub/DungeonScenes.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Random.h"
#include "server/BattleAction.h"
#include "server/CharacterConstants.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleControls.h"
#include "ui/battle/BattleResultsWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonReport.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/victory/VictoryWindow.h"

namespace {

bool isLocalPlayer(const Ref<BattleEntity>& entity) {
    return entity->type == BattleEntity::TYPE_PLAYER && entity->controlled() && entity->id == me().id();
}

// The other players on the local player's side or on the other one; none if the local player does not fight.
BattleEntities otherPlayers(const BattleField& field, bool ownSide) {
    const auto local = std::ranges::find_if(field.entities(), isLocalPlayer);
    if (local == field.entities().end())
        return {};
    BattleEntities players = field.getTeam((*local)->attacker == ownSide);
    std::erase_if(players, [&](const Ref<BattleEntity>& each) {
        return each == *local || each->type != BattleEntity::TYPE_PLAYER;
    });
    return players;
}

}  // namespace

BattleEnding::BattleEnding(Battle& battle) : _battle(battle), _playID(Util::randomString()) {}

void BattleEnding::confirmQuit() {
    _question = confirm(this, lang::UI_EXIT(), lang::BATTLE_EXIT_CONFIRM(), [this] {
        BattleDALC::doQuit();
        reportEnd(COMPLETE_TYPE_QUIT);
    });
}

// Nothing is left to choose.
void BattleEnding::complete() {
    _completed = true;
    _battle.controls->clearWindows();
    if (_question)
        _question->remove();
}

void BattleEnding::doActionComplete(const Message&) {
    complete();
    checkTutorialChanges();
}

// A replay ends at its first end record, whoever that is for.
bool BattleEnding::concernsMe(const Message& record) {
    if (_battle.replay)
        doReplayComplete();
    return !_battle.replay && record.get(wire::BATTLE_ENTITY_ID) == me().id();
}

void BattleEnding::settle(const Message& record) {
    if (record.get(wire::BATTLE_ENTITY_ID) != me().id())
        return;
    const auto action = BattleAction(record.get(wire::ACTION_TYPE));
    const bool victory = action == BattleAction::VICTORY, arena = victory && _battle.type == Battle::TYPE_PVP_EVENT;
    if (action != BattleAction::DEFEAT)
        applyGains(record, !arena);
    if (arena)
        myAnalytics().incrementValue(Analytics::PVP_BATTLES_WON);
    reportEnd(victory || record.get(wire::BATTLE_VICTORY) ? COMPLETE_TYPE_WIN : COMPLETE_TYPE_LOSE, int(_gains.gold));
}

// The report compares the record with the character's gold, so it comes before the totals are set.
void BattleEnding::applyGains(const Message& record, bool updateCommonFields) {
    const std::int64_t exp = record.get(wire::CHARACTER_EXP, me().exp());
    const int gold = record.get(wire::CHARACTER_GOLD, me().gold());
    _gains = {std::max(exp, me().exp()) - me().exp(), std::int64_t(gold) - me().gold(),
              ItemData::listFromMessage(record)};
    if (!currentDungeon()) {
        EconomyReport report = FernwickAnalytics::getBattleEconomy(_battle.type);
        report.update = updateCommonFields;
        FernwickAnalytics::checkEconomyTransaction(report, record, {}, _gains.items);
    }
    me().setExp(exp);
    me().setGold(gold);
    me().setLevel(record.get(wire::CHARACTER_LEVEL, me().level()));
    me().setPoints(record.get(wire::CHARACTER_POINTS, me().points()));
    me().addItems(_gains.items);
}

void BattleEnding::doActionVictory(const Message& record) {
    if (concernsMe(record))
        showView(make<VictoryWindow>(_battle.type, _gains));
}

void BattleEnding::doActionResults(const Message& record) {
    if (concernsMe(record))
        showView(make<BattleResultsWindow>(record.get(wire::BATTLE_VICTORY), _gains));
}

void BattleEnding::doActionDefeat(const Message& record) {
    if (!concernsMe(record))
        return;
    const bool brawl = _battle.type == Battle::TYPE_BRAWL;
    const auto dialog = make<DialogWindow>(brawl ? DialogWindow::TYPE_YES_NO : DialogWindow::TYPE_OK,
                                           lang::BATTLE_DEFEAT(), lang::BATTLE_DEFEAT_DESC());
    if (brawl) {
        dialog->setYesText(lang::UI_REGROUP());
        dialog->setNoText(lang::UI_CLOSE());
        dialog->on(DialogEvent::DIALOG_YES, this, [] { setBrawlRejoin(true); });
    }
    showDialog(dialog);
}

void BattleEnding::doReplayComplete() {
    _battle.queue->stop();
    if (!_resultsShown)
        showDialog(make<DialogWindow>(DialogWindow::TYPE_OK, lang::UI_COMPLETE(), lang::BATTLE_REPLAY_COMPLETE()));
}

void BattleEnding::showDialog(const Ref<DialogWindow>& dialog) {
    for (const auto& answer : {DialogEvent::DIALOG_CLOSE, DialogEvent::DIALOG_YES, DialogEvent::DIALOG_NO})
        dialog->on(answer, this, [this, view = dialog.get()] { onViewClosed(*view); });
    showView(dialog);
}

void BattleEnding::showView(const Ref<GameScreen>& view) {
    complete();
    _resultsShown = true;
    _openViews.push_back(view.get());
    // The next scene takes it away unanswered.
    for (const auto& end : {Event::COMPLETE, Event::CLOSE})
        view->on(end, this, [this, view = view.get()] { onViewClosed(*view); });
    DialogManager::showDialog(view);
}

void BattleEnding::onViewClosed(const GameScreen& view) {
    std::erase(_openViews, &view);
    if (_openViews.empty() && !std::exchange(_closed, true))
        _battle.dispatchEvent(Event::COMPLETE);
}

PlayReport BattleEnding::play() const {
    const BattleEntities enemies = otherPlayers(*_battle.field, false);
    return {_playID, Battle::getTypeIdentifier(_battle.type), enemies.empty() ? -1 : enemies.front()->id};
}

int BattleEnding::highestStats(bool ownSide) const {
    int highest = 0;
    for (const Ref<BattleEntity>& player : otherPlayers(*_battle.field, ownSide))
        if (player->characterData)
            highest = std::max(highest, player->characterData->getTotalStats().total());
    return highest;
}

// A battle within a dungeon run is reported by the run.
void BattleEnding::reportStart() {
    if (!_battle.replay && !currentDungeon() && !std::exchange(_startReported, true))
        FernwickAnalytics::trackPlayStarts(play());
}

void BattleEnding::reportEnd(const std::string& endType, int gold) {
    if (_battle.replay || std::exchange(_endReported, true))
        return;
    if (Dungeon* run = currentDungeon())
        return run->report->addGains(0, gold);
    FernwickAnalytics::trackPlayEnds(
        play(), {endType, 0, gold, highestStats(true), highestStats(false), _battle.venue.eventID});
}
