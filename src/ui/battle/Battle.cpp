#include "ui/battle/Battle.h"

#include "dalcs/BattleDALC.h"
#include "events/character/CharacterEvent.h"
#include "extensions/ServerExtension.h"
#include "model/character/Character.h"
#include "model/language/ErrorMessage.h"
#include "model/music/MusicBook.h"
#include "model/utility/SaveState.h"
#include "server/BattleAction.h"
#include "server/ErrorCode.h"
#include "ui/battle/BattleAbilityRow.h"
#include "ui/battle/BattleBlows.h"
#include "ui/battle/BattleCaptureWindow.h"
#include "ui/battle/BattleCaptures.h"
#include "ui/battle/BattleClock.h"
#include "ui/battle/BattleControls.h"
#include "ui/battle/BattleEnding.h"
#include "ui/battle/BattleRoster.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/menu/MenuInterfaceAutoPilotTile.h"

namespace {

// Empty when the record has no stack, or one of an unknown item.
ItemDatas stackOfRecord(const Message& record) {
    if (!record.has(wire::ITEM_ID))
        return {};
    const ItemData stack(record);
    return stack.itemRef ? ItemDatas{stack} : ItemDatas();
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
      _captures(make<BattleCaptures>(*this)),
      _clock(make<BattleClock>(*field, *queue)),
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
    _watchdog->addEventListener(Timer::TIMER_COMPLETE, this, &Battle::onWatchdog);
    listenForBack(controls.get(), &BattleControls::doExitConfirm);
    listenForForward(&toggleAutoPilot);
    update();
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
    // The next battle may come before this one has been played to its end.
    for (const Message& record : queue->records())
        settle(record);
    for (Object* owner :
         std::initializer_list<Object*>{this, ending.get(), _blows.get(), _captures.get(), _clock.get(), _roster.get()})
        cancelCallbacks(owner);
    queue->stop();
    _watchdog->stop();
    controls->clear();
    field->clear();
}

void Battle::play(const Message& record) {
    _news = true;
    update();
    settle(record);
    // clang-format off
    switch (BattleAction(record.get(wire::ACTION_TYPE))) {
        case BattleAction::DELAY:            return _clock->doActionDelay(record);
        case BattleAction::HEALTH_CHANGE:    return _blows->doActionHealthChange(record);
        case BattleAction::METER_CHANGE:     return _clock->doActionMeterChange(record);
        case BattleAction::METER_GAIN:       return _clock->doActionMeterGain(record);
        case BattleAction::BEGIN:            return _blows->doActionBegin(record);
        case BattleAction::ABILITY:          return _blows->doActionAbility(record);
        case BattleAction::TURN_START:       return startTurn(record);
        case BattleAction::TURN_END:         return _blows->doActionTurnEnd(record);
        case BattleAction::DEATH_CHANGE:     return _roster->doActionDeathChange(record);
        case BattleAction::COMPLETE:         return ending->doActionComplete(record);
        case BattleAction::VICTORY:          return ending->doActionVictory(record);
        case BattleAction::DEFEAT:           return ending->doActionDefeat(record);
        case BattleAction::ITEM_USED:        return _roster->doActionItemUsed(record);
        case BattleAction::ORDER:            return _roster->doActionOrder(record);
        case BattleAction::CAPTURE_SET:      return _captures->doActionCaptureSet(record);
        case BattleAction::CAPTURE_COMPLETE: return _captures->doActionCaptureComplete(record);
        case BattleAction::ENTITY_VALUES:    return _roster->doActionEntityValues(record);
        case BattleAction::ENTITIES_REMOVE:  return _roster->doActionEntitiesRemove(record);
        case BattleAction::ENTITIES_ADD:     return _roster->doActionEntitiesAdd(record);
        case BattleAction::TEAM_DATA_CHANGE: return _roster->doActionTeamDataChange(record);
        case BattleAction::RESULTS:          return ending->doActionResults(record);
        case BattleAction::ABILITY_DATA:     return _roster->doActionAbilityData(record);
    }
    // clang-format on
}

// What a record brings the character or takes from it, whether or not the record comes to be played.
void Battle::settle(const Message& record) {
    if (replay)
        return;
    const BattleEntity* entity = field->entityOf(record);
    switch (BattleAction(record.get(wire::ACTION_TYPE))) {
        case BattleAction::ITEM_USED:
            if (entity && entity->controlled())
                me().removeItems(stackOfRecord(record));
            break;
        case BattleAction::CAPTURE_COMPLETE:
            if (entity)
                me().addItems(stackOfRecord(record));
            break;
        case BattleAction::VICTORY:
        case BattleAction::DEFEAT:
        case BattleAction::RESULTS:
            return ending->settle(record);
        default:
            break;
    }
}

void Battle::onDry() {
    if (_captures->pending() && !_waiting)
        _captures->offerNext();
    else if (ending->completed() && !ending->resultsShown() && !_waiting)
        requestResults();
    offerChoice();
}

// An answer may hold no results for this player. They are asked for once more; then the watchdog ends the wait.
void Battle::requestResults() {
    if (replay)
        ending->doReplayComplete();
    else if (_resultRequests++ < MOST_RESULT_REQUESTS)
        BattleDALC::doResults();
}

bool Battle::getLocked() const {
    return queue->busy() || ending->completed() || _waiting || _captures->pending() || controls->abilityRow.sliding() ||
           replay || _cleared;
}

// The watchdog looks after a battle that does not wait for the player.
void Battle::update() {
    if (awaitsPlayer() && !me().autoPilot())
        _watchdog->stop();
    else
        _watchdog->renew();
    for (const Ref<BattleEntity>& entity : field->entities())
        entity->setTurn(entity == _current && !getLocked());
    controls->update();
}

void Battle::offerChoice() {
    update();
    if (!awaitsPlayer())
        return;
    if (!me().autoPilot())
        controls->checkTutorial();
    else if (std::exchange(_news, false))
        BattleDALC::doAuto(settings.autoEnrage);
}

void Battle::onAutoPilotChange() {
    if (getLocked() || !me().autoPilot())
        return;
    controls->clearWindows();
    _news = true;
    offerChoice();
}

// The server plays on for a player whose battle stands still. After the fight nothing is left to play, and with several
// players each turn has its own time: what is missing then comes only with a new login.
void Battle::onWatchdog() {
    if (replay)
        ending->doReplayComplete();
    else if (ending->resultsShown() || DialogManager::find<BattleCaptureWindow>())
        _watchdog->renew();
    else if (ending->completed() || _captures->pending() || (realtime && _waiting))
        ServerExtension::disconnect();
    else if (!realtime)
        BattleDALC::doAuto(true);
}

void Battle::onWaitingChange() {
    _waiting = BattleDALC::waiting();
    controls->setLoading(_waiting);
    if (!_waiting)
        return;
    controls->clearWindows();
    update();
}

// No queue follows a refusal. The auto-pilot is not asked again, because it would repeat the request without end. A
// player who may not leave may have missed the end of the fight, so the results are asked for. If there are none, the
// fight goes on, and the refused exit is all that he is told of.
void Battle::onRefused(int command, int errorCode) {
    if (ending->resultsShown())
        return;
    if (command == int(BattleDALC::RESULTS) && _resultRequests == MOST_RESULT_REQUESTS)
        return ServerExtension::disconnect({.error = ErrorCode::getErrorMessage(errorCode)});
    if (command == int(BattleDALC::ORDER))
        field->walkIn(field->entities(), [] {});
    if (ending->completed() || _captures->pending())
        return queue->append({});
    if (command == int(BattleDALC::QUIT) && !queue->busy())
        BattleDALC::doResults();
    if (command != int(BattleDALC::RESULTS))
        showErrorCode(errorCode);
    update();
}

void Battle::startTurn(const Message& record) {
    BattleEntity* entity = field->entityOf(record);
    if (!entity)
        return;
    _current = entity;
    // What they ask belongs to the turn before, which the server may have ended by itself.
    controls->clearWindows();
    controls->abilityRow.hide();
    if (entity->controlled() && !ending->completed())
        controls->abilityRow.show(*entity);
}

void Battle::removeEntity(BattleEntity& entity) {
    _captures->forget(entity);
    if (_current == &entity) {
        _current = nullptr;
        controls->abilityRow.hide();
    }
    field->removeEntity(entity);
}
