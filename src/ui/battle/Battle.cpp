#include "ui/battle/Battle.h"

#include "dalcs/BattleDALC.h"
#include "events/character/CharacterEvent.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/familiar/FamiliarBook.h"
#include "model/music/MusicBook.h"
#include "model/rarity/RarityRef.h"
#include "model/utility/SaveState.h"
#include "server/BattleAction.h"
#include "ui/battle/BattleAbilityRow.h"
#include "ui/battle/BattleBlows.h"
#include "ui/battle/BattleCaptureWindow.h"
#include "ui/battle/BattleControls.h"
#include "ui/battle/BattleEnding.h"
#include "ui/battle/BattleRoster.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"

namespace {

bool declinesByItself(const FamiliarRef& familiar) {
    const Ref<RarityRef> rarity = familiar.rarityRef();
    return me().getItemQty(familiar) > 0 && saveState().declineFamiliarDupes() && rarity &&
           SaveState::getDeclineFamiliarRarity(*rarity, saveState().getDeclineFamiliarRarities(me().id()));
}

}  // namespace

Battle::Settings::Settings()
    : text(saveState().battleText()),
      effects(!saveState().reducedEffects()),
      animations(saveState().animations() && SaveState::getAnimationsType(SaveState::ANIMATION_TYPE_BATTLE,
                                                                          saveState().getAnimationsTypes(me().id()))),
      autoEnrage(saveState().autoEnrage()),
      autoPilotDeathDisable(saveState().autoPilotDeathDisable()) {}

Ref<Battle> Battle::fromMessage(const Message& entry) {
    return entry.has(wire::BATTLE_ENTITIES) && entry.has(wire::BATTLE_QUEUE) ? make<Battle>(entry) : nullptr;
}

Battle::Battle(const Message& entry)
    : type(entry.get(wire::BATTLE_TYPE)),
      replay(entry.get(wire::BATTLE_REPLAY)),
      allowSwitch(entry.get(wire::BATTLE_ALLOW_SWITCH)),
      venue(getVenue(entry)),
      queue(make<BattleQueue>([this](const Message& record) { play(record); }, [this] { onDry(); })),
      field(make<BattleField>(entry.get(wire::BATTLE_ENTITIES), venue, type == TYPE_INVASION_EVENT)),
      realtime(field->realtime()),
      enemyPool(BattleTeamData::fromMessage(
          entry.get(field->attackerFocus ? wire::BATTLE_TEAM_DEFENDER_DATA : wire::BATTLE_TEAM_ATTACKER_DATA))),
      ending(make<BattleEnding>(*this)),
      controls(make<BattleControls>(*this)),
      _blows(make<BattleBlows>(*this)),
      _roster(make<BattleRoster>(*this)) {
    addChild(field);
    addChild(controls);
    queue->append(entry.get(wire::BATTLE_QUEUE));
    BattleDALC::on(BattleDALC::QUEUE, this,
                   [this](const Message& push) { queue->append(push.get(wire::BATTLE_QUEUE)); });
    BattleDALC::family().addEventListener(Event::CHANGE, this, &Battle::onWaitingChange);
    for (const BattleCommand command :
         {BattleDALC::ABILITY, BattleDALC::CONSUMABLE, BattleDALC::RESULTS, BattleDALC::AUTO, BattleDALC::ORDER,
          BattleDALC::QUIT, BattleDALC::CAPTURE_DECLINE, BattleDALC::USE_DAMAGE_GAIN})
        BattleDALC::on(command, this, [=, this](const Message& reply) {
            if (reply.has(wire::ERROR_CODE))
                onRefused(int(command), reply.get(wire::ERROR_CODE));
        });
    me().addEventListener(CharacterEvent::AUTO_PILOT_CHANGE, this, &Battle::onAutoPilotChange);
    _watchdog->addEventListener(Timer::TIMER, this, &Battle::onWatchdog);
    listenForBack(controls.get(), &BattleControls::doExitConfirm);
    listenForForward([] { me().setAutoPilot(!me().autoPilot()); });
    updateButtons();
}

Battle::~Battle() = default;

void Battle::start() {
    if (_cleared || std::exchange(_started, true))
        return;
    field->walkIn(field->entities(), [this] { queue->start(); });
    ending->reportStart();
}

void Battle::clear() {
    _cleared = true;
    for (Object* owner : std::initializer_list<Object*>{this, ending.get(), _blows.get(), _roster.get()})
        cancelCallbacks(owner);
    queue->stop();
    _watchdog->reset();
    _answerTimeout.stop();
    controls->clear();
    field->clear();
}

void Battle::play(const Message& record) {
    updateButtons(false);
    // clang-format off
    switch (BattleAction(record.get(wire::ACTION_TYPE))) {
        case BattleAction::DELAY:            return _blows->doActionDelay(record);
        case BattleAction::HEALTH_CHANGE:    return _blows->doActionHealthChange(record);
        case BattleAction::METER_CHANGE:     return _blows->doActionMeterChange(record);
        case BattleAction::METER_GAIN:       return _blows->doActionMeterGain(record);
        case BattleAction::BEGIN:            return _blows->doActionBegin(record);
        case BattleAction::ABILITY:          return _blows->doActionAbility(record);
        case BattleAction::TURN_START:       return _blows->doActionTurnStart(record);
        case BattleAction::TURN_END:         return _blows->doActionTurnEnd(record);
        case BattleAction::DEATH_CHANGE:     return _roster->doActionDeathChange(record);
        case BattleAction::COMPLETE:         return ending->doActionComplete(record);
        case BattleAction::VICTORY:          return ending->doActionVictory(record);
        case BattleAction::DEFEAT:           return ending->doActionDefeat(record);
        case BattleAction::ITEM_USED:        return _roster->doActionItemUsed(record);
        case BattleAction::ORDER:            return _roster->doActionOrder(record);
        case BattleAction::CAPTURE_SET:      return _roster->doActionCaptureSet(record);
        case BattleAction::CAPTURE_COMPLETE: return _roster->doActionCaptureComplete(record);
        case BattleAction::ENTITY_VALUES:    return _roster->doActionEntityValues(record);
        case BattleAction::ENTITIES_REMOVE:  return _roster->doActionEntitiesRemove(record);
        case BattleAction::ENTITIES_ADD:     return _roster->doActionEntitiesAdd(record);
        case BattleAction::TEAM_DATA_CHANGE: return _roster->doActionTeamDataChange(record);
        case BattleAction::RESULTS:          return ending->doActionResults(record);
        case BattleAction::ABILITY_DATA:     return _roster->doActionAbilityData(record);
    }
    // clang-format on
}

void Battle::onDry() {
    if (!_captures.empty()) {
        if (!_waiting && !DialogManager::find<BattleCaptureWindow>())
            offerCapture(*_captures.front());
    } else if (ending->completed() && !ending->resultsShown() && !_waiting) {
        if (replay)
            ending->doReplayComplete();
        else
            BattleDALC::doResults();
    } else {
        checkAutoPilot();
    }
    updateButtons();
}

// A familiar that the tables lack, or that has no price, cannot be offered.
void Battle::offerCapture(BattleEntity& entity) {
    if (!BattleCaptureWindow::canOffer(entity) || declinesByItself(*entity.captureFamiliarRef))
        BattleDALC::doCaptureDecline(entity.index);
    else
        DialogManager::showDialog(make<BattleCaptureWindow>(*field, entity),
                                  {.currencies = {CurrencyRef::CURRENCY_CREDITS, CurrencyRef::CURRENCY_GOLD}});
}

bool Battle::getLocked() const {
    return queue->busy() || ending->completed() || _waiting || !_captures.empty() || controls->abilityRow.sliding() ||
           replay || _cleared;
}

void Battle::updateButtons(bool tutorial) {
    _watchdog->reset();
    if (!awaitsPlayer() && (!realtime || replay))
        _watchdog->start();
    for (const Ref<BattleEntity>& entity : field->entities())
        entity->setTurn(entity == _current && !getLocked());
    controls->update();
    if (tutorial && awaitsPlayer())
        controls->checkTutorial();
}

void Battle::checkAutoPilot() {
    if (awaitsPlayer() && me().autoPilot())
        BattleDALC::doAuto(settings.autoEnrage);
}

void Battle::onAutoPilotChange() {
    if (getLocked() || !me().autoPilot())
        return;
    controls->clearWindows();
    checkAutoPilot();
}

void Battle::onWatchdog() {
    if (replay)
        ending->doReplayComplete();
    else if (!ending->completed() && !DialogManager::find<BattleCaptureWindow>())
        BattleDALC::doAuto(true);
}

void Battle::onWaitingChange() {
    _waiting = BattleDALC::waiting();
    controls->setLoading(_waiting);
    if (!_waiting)
        return _answerTimeout.stop();
    if (realtime || ending->completed())
        _answerTimeout.start();
    controls->clearWindows();
    updateButtons();
}

// No queue follows a refusal. The auto-pilot is not asked again, because it would repeat the request without end.
void Battle::onRefused(int command, int errorCode) {
    if (ending->resultsShown())
        return;
    if (command == int(BattleDALC::RESULTS))
        return ending->endWithError(errorCode);
    if (command == int(BattleDALC::CAPTURE_DECLINE) && !_captures.empty())
        _captures.erase(_captures.begin());
    if (ending->completed() || !_captures.empty())
        return queue->append({});
    showErrorCode(errorCode);
    updateButtons();
}

void Battle::startTurn(BattleEntity& entity) {
    _current = &entity;
    controls->abilityRow.hide();
    if (entity.controlled() && !ending->completed())
        controls->abilityRow.show(entity);
}

void Battle::setCapture(BattleEntity& entity, bool offered) {
    if (!offered)
        std::erase(_captures, &entity);
    else if (!replay && std::ranges::count(_captures, &entity) == 0)
        _captures.emplace_back(&entity);
}

void Battle::removeEntity(BattleEntity& entity) {
    setCapture(entity, false);
    if (_current == &entity) {
        _current = nullptr;
        controls->abilityRow.hide();
    }
    field->removeEntity(entity);
}
