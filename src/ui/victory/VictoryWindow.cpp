#include "ui/victory/VictoryWindow.h"

#include "model/battle/BattleType.h"
#include "model/character/Character.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "runtime/display/Shape.h"
#include "runtime/time/PropertyTween.h"
#include "ui/battle/BattleGainsPanel.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayEffects.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/victory/VictoryResults.h"
#include "ui/victory/VictoryTween.h"

VictoryWindow::VictoryWindow(int battleType, const BattleGains& gains)
    : GameSpriteWindow("victory/VictoryWindow", {.scroll = false, .backgroundAlpha = 0.9}),
      _battleType(battleType),
      _animate(saveState().animations() && SaveState::getAnimationsType(SaveState::ANIMATION_TYPE_VICTORY,
                                                                        saveState().getAnimationsTypes(me().id()))),
      _results(make<VictoryResults>(gains, battleType == BattleType::TYPE_BRAWL, _animate)),
      banner(place("banner", make<VictoryTween>())) {
    bg()->setAlpha(0);
    PropertyTween::to(bg(), 0.4, {.alpha = 1});
    banner.addEventListener(Event::COMPLETE, this, &VictoryWindow::showResults);
    _results->addEventListener(Event::COMPLETE, this, &VictoryWindow::onCounted);
    _results->addEventListener(Event::SELECT, this, &VictoryWindow::close);
    listenForBack(this, &VictoryWindow::close);
    listenForForward(this, &VictoryWindow::close);
    playVictoryFanfare(*this);
    if (_animate) {
        banner.animate();
    } else {
        banner.setAlpha(0);
        showResults();
    }
}

VictoryWindow::~VictoryWindow() = default;

void VictoryWindow::showResults() {
    constexpr double TWEEN_OFFSET = -120;
    place("results", _results).show();
    PropertyTween::to(&banner, 0.85 / Util::testingSpeed(), {.y = banner.y() + TWEEN_OFFSET, .alpha = 1},
                      {.ease = ease::backOut});
}

// The auto-pilot waits until the player has closed what he has opened over this, such as his stats. It decides a turn
// later, when the guide has had its say on that.
void VictoryWindow::onCounted() {
    DialogManager::DISPATCHER().addEventListener(Event::CHANGE, this, &VictoryWindow::onCounted);
    DelayFunction::delay(0, this, [this] {
        const bool byHand = _battleType == BattleType::TYPE_PVP_EVENT || _battleType == BattleType::TYPE_BRAWL;
        const bool inFront = DialogManager::getDialogLayerCount(GameContainer::LAYER_DIALOG) == 1;
        if (!byHand && inFront && me().autoPilot() && !Tutorial::hasPopup())
            close();
    });
}

void VictoryWindow::close() {
    if (disabled() || !parent() || !_results->closeable())
        return;
    scrollOut();
    dispatchEvent(Event::COMPLETE);
}
