#include "ui/battle/BattleControls.h"

#include "dalcs/BattleDALC.h"
#include "events/game/GameEvent.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/utility/KeyCodes.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/time/PropertyTween.h"
#include "ui/ability/AbilityTile.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleAbilityRow.h"
#include "ui/battle/BattleChoices.h"
#include "ui/battle/BattleDamageGainTile.h"
#include "ui/battle/BattleEnding.h"
#include "ui/battle/BattleEntitySelectWindow.h"
#include "ui/battle/MenuInterfaceBattleTiles.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"
#include "ui/item/ItemSelectWindow.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/CountBar.h"
#include "ui/utility/LoadingOverlay.h"
#include "ui/utility/TimeBar.h"

BattleControls::BattleControls(Battle& battle)
    : GameSprite("battle/BattleControls"),
      abilityRow(place("abilities", make<BattleAbilityRow>(*battle.field,
                                                           [&battle](const Ref<AbilityRef>& ability) {
                                                               chooseAbility(battle, ability);
                                                           }))),
      _battle(battle),
      enrageTile(place("enrageTile", make<BattleDamageGainTile>())),
      speedTile(place("speedTile", make<MenuInterfaceBattleSpeedTile>(*battle.field))),
      potionTile(place("potionTile", make<MenuInterfaceBattleConsumablesTile>(battle))),
      formationTile(place("formationTile", make<MenuInterfaceBattleFormationTile>(battle))),
      loadingOverlay(place("loadingOverlay", make<LoadingOverlay>())) {
    setMouseEnabled(false);
    const std::optional<BattleTeamData>& pool = battle.enemyPool;
    if (battle.realtime) {
        timeBar = &place("timeBar", make<TimeBar>());
        timeBar->addEventListener(Event::COMPLETE, this, &BattleControls::onTimeOver);
    } else if (pool && (pool->poolTotal > 1 || battle.type == Battle::TYPE_INVASION_EVENT)) {
        countBar = &place("countBar", make<CountBar>(pool->poolCurrent, pool->poolTotal));
    }
    exitBtn.setVisible(battle.type != Battle::TYPE_BRAWL);
    onPress(exitBtn, &BattleControls::doExitConfirm);
    enrageTile.addEventListener(Event::SELECT, this, &BattleControls::doUseDamageGain);
    abilityRow.addEventListener(Event::CHANGE, this, &BattleControls::onTilesSlid);
    Screen::STAGE().addEventListener(KeyboardEvent::KEY_UP, this, &BattleControls::onKeyUp);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &BattleControls::reposition);
    Screen::DISPATCHER().addEventListener(GameEvent::ORIENTATION_UPDATE, this, &BattleControls::reposition);
    reposition();
}

void BattleControls::reposition() {
    const struct {
        DisplayObject* object;
        Util::ScreenPosition position;
        double safeArea = 0;
    } anchors[] = {{&exitBtn, Util::POSITION_TOP_RIGHT},
                   {timeBar, Util::POSITION_TOP_CENTER},
                   {countBar, Util::POSITION_TOP_CENTER},
                   {&loadingOverlay, Util::POSITION_TOP_CENTER},
                   {&abilityRow, Util::POSITION_BOTTOM_CENTER},
                   {&enrageTile, Util::POSITION_BOTTOM_CENTER},
                   {&potionTile, Util::POSITION_BOTTOM_LEFT, AppInfo::getLeftOffset()},
                   {&speedTile, Util::POSITION_BOTTOM_LEFT, AppInfo::getLeftOffset()},
                   {&formationTile, Util::POSITION_BOTTOM_RIGHT, AppInfo::getRightOffset()}};
    for (const auto& [object, position, safeArea] : anchors)
        if (object) {
            Util::reposition(object, position);
            object->setPosition(roundHalfUp(object->x() + safeArea), roundHalfUp(object->y()));
        }
    // The neighbours' tiles and what sticks out of them.
    constexpr double NEIGHBOURS = 76;
    const double middle = abilityRow.x();
    abilityRow.setRoom(2 * std::min(middle - speedTile.x(), formationTile.x() - middle) - NEIGHBOURS);
}

void BattleControls::update() {
    const bool locked = _battle.getLocked(), choosing = _battle.awaitsPlayer();
    abilityRow.setLocked(locked);
    enrageTile.setDamageGain(choosing ? _battle.currentEntity()->damageGained : 0);
    Util::setObjectEnabled(&exitBtn, !locked);
    Util::setObjectEnabled(&potionTile, choosing);
    Util::setObjectEnabled(&formationTile, choosing);
    if (!timeBar)
        return;
    const bool timed = choosing && VariableBook::pvpDuelTurnSeconds() > 0;
    timeBar->setVisible(timed);
    if (timed)
        timeBar->setTimer(VariableBook::pvpDuelTurnSeconds());
    else
        timeBar->stopTimer();
}

void BattleControls::updateCountBar() {
    if (countBar)
        countBar->setCount(_battle.enemyPool->poolCurrent, _battle.enemyPool->poolTotal);
}

// It fades in after a moment, so that it does not blink with every prompt answer.
void BattleControls::setLoading(bool loading) {
    PropertyTween::stop(&loadingOverlay);
    if (!loading)
        return loadingOverlay.hide();
    loadingOverlay.show();
    loadingOverlay.setAlpha(0);
    PropertyTween::to(&loadingOverlay, 0.2, {.alpha = 1}, {.delay = 0.25});
}

void BattleControls::onTilesSlid() {
    _battle.offerChoice();
}

void BattleControls::onTimeOver() {
    if (_battle.awaitsPlayer())
        BattleDALC::doAuto(true);
}

void BattleControls::doUseDamageGain() {
    if (_battle.awaitsPlayer() && !DialogManager::blocksGame() && _battle.currentEntity()->damageGained > 0)
        BattleDALC::doUseDamageGain();
}

void BattleControls::doExitConfirm() {
    if (!_battle.getLocked() && exitBtn.visible())
        _battle.ending->confirmQuit();
}

void BattleControls::clearWindows() {
    if (auto* picker = DialogManager::find<BattleEntitySelectWindow>())
        picker->remove();
    if (auto* potions = DialogManager::find<ItemSelectWindow>(); potions && !potions->scrollingOut())
        potions->remove();
}

void BattleControls::onKeyUp(const KeyboardEvent& event) {
    if (Util::objectIsTyping(Screen::STAGE().focus()) || _battle.getLocked() || Tutorial::hasPopup())
        return;
    const std::string key = KeyCodes::getKeyName(event.keyCode);
    if (auto* picker = DialogManager::find<BattleEntitySelectWindow>()) {
        if (key.size() == 1 && std::isdigit(key[0]) && picker == DialogManager::getLastDialog())
            picker->doSelectIndex(key[0] - '1');
    } else if (key == "E") {
        doUseDamageGain();
    } else {
        abilityRow.pressKey(key);
    }
}

// Points at the first tile with or without a cost, once the step `after` is done; -1 for none.
bool BattleControls::showAbilityStep(int step, int after, bool costly, bool shadow) {
    AbilityTile* tile = abilityRow.firstTile(costly);
    if (!tile || (after >= 0 && !Tutorial::getState(after)))
        return false;
    const auto press = step == Tutorial::ABILITY_DESCRIPTION_MOBILE ? MouseEvent::DOWN : MouseEvent::CLICK;
    const bool shown = Tutorial::showStep(step, {.object = tile,
                                                 .arrow = Tutorial::DOWN,
                                                 .tween = true,
                                                 .shadow = shadow,
                                                 .mouse = press,
                                                 .func = [tile] { tile->setShimmer(); },
                                                 .save = false});
    if (shown)
        tile->setShimmer(false);
    return shown;
}

bool BattleControls::needsPotion() const {
    return getConsumablesAllowed(_battle) && potionTile.enabled() &&
           std::ranges::any_of(_battle.field->getControlledEntities(), [](const Ref<BattleEntity>& entity) {
               return entity->consumables > 0 && entity->healthCurrent() <= 0.75 * entity->healthTotal;
           });
}

void BattleControls::checkTutorial() {
    constexpr int BASIC = Tutorial::BATTLE_ABILITY_BASIC, ADVANCED = Tutorial::BATTLE_ABILITY_ADVANCED;
    if (Tutorial::hasPopup() || !stage() || me().autoPilot())
        return;
    if (showAbilityStep(BASIC, -1, false, true) || showAbilityStep(ADVANCED, BASIC, true, true))
        return;
    if (AppInfo::isMobile() && showAbilityStep(Tutorial::ABILITY_DESCRIPTION_MOBILE, ADVANCED, false, false))
        return;
    if (abilityRow.count() > 2 && showAbilityStep(Tutorial::BATTLE_ABILITY_CONSERVE, ADVANCED, false, false))
        return;
    if (needsPotion())
        Tutorial::showStep(Tutorial::BATTLE_CONSUMABLES, {.object = &potionTile,
                                                          .arrow = Tutorial::DOWN,
                                                          .position = {AppInfo::getLeftOffset(), 0},
                                                          .tween = true,
                                                          .shadow = false,
                                                          .owner = this,
                                                          .func =
                                                              [this] {
                                                                  if (_battle.awaitsPlayer())
                                                                      checkTutorial();
                                                              },
                                                          .save = false});
}

void BattleControls::clear() {
    clearWindows();
    cancelCallbacks(this);
    cancelCallbacks(&abilityRow);
    setMouseChildren(false);
    if (timeBar)
        timeBar->stopTimer();
}
