/*
 * Arranges the gains, the loot and the buttons, and decides when the player may leave. The buttons
 * start locked; after a delay show() unlocks them and starts the count. Each Event::CHANGE of the
 * gains panel runs checkTutorial(), which can lock them again while a level-up hint is due, and
 * onCounted() releases them if they are still locked at the end.
 */
#include "ui/victory/VictoryResults.h"

#include "hub/BattleScene.h"
#include "model/utility/DelayFunction.h"
#include "ui/battle/BattleGainsPanel.h"
#include "ui/battle/LevelUpSign.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/item/ItemIcon.h"
#include "ui/tutorial/Tutorial.h"

VictoryResults::VictoryResults(const BattleGains& gains, bool brawl, bool animate)
    : GameSprite("victory/VictoryResults"),
      gainsPanel(place("gains", make<BattleGainsPanel>(gains, animate))) {
    place("levelUp", gainsPanel.levelUpSign);
    regroupBtn.setVisible(brawl);
    if (!brawl)
        closeBtn.setX(-closeBtn.width() / 2);
    onPress(closeBtn, [this] { dispatchEvent(Event::SELECT); });
    onPress(regroupBtn, [this] {
        // Set before the event, so that its listeners already find the choice.
        setBrawlRejoin(true);
        dispatchEvent(Event::SELECT);
    });
    gainsPanel.addEventListener(Event::CHANGE, this, &VictoryResults::checkTutorial);
    gainsPanel.addEventListener(Event::COMPLETE, this, &VictoryResults::onCounted);
    placeLoot();
    setCloseable(false);
}

// The tiles of a long row move closer together, so that all stay on the panel.
void VictoryResults::placeLoot() {
    constexpr double ROW_WIDTH = 440;
    const DisplayObject& middle = part<DisplayObject>("placeholderItems");
    // Converted before subtracting, since an unsigned size of 0 would wrap around.
    const double gaps = double(gainsPanel.tiles.size()) - 1;
    // If the placeholder is 80 wide, 5 tiles stand 80 apart, but 11 tiles have 10 gaps and stand
    // 44 apart.
    const double step = gaps > 0 ? std::min(middle.width(), ROW_WIDTH / gaps) : 0;
    double x = middle.x() - gaps * step / 2;
    for (const Ref<ItemIcon>& tile : gainsPanel.tiles) {
        addChild(tile)->setPosition(roundHalfUp(x), middle.y());
        x += step;
    }
    showPart("itemsTxt", gainsPanel.tiles.empty());
}

void VictoryResults::show() {
    scrollIn(0.55);
    DelayFunction::delay(1 / Util::testingSpeed(), this, [this] {
        setCloseable(true);
        checkTutorial();
        gainsPanel.startCount();
    });
}

void VictoryResults::setCloseable(bool closeable) {
    _closeable = closeable;
    Util::setObjectEnabled(&closeBtn, closeable);
    Util::setObjectEnabled(&regroupBtn, closeable);
}

// The count may have ended without reaching the level that the buttons were waiting for.
void VictoryResults::onCounted() {
    if (!_closeable) {
        setCloseable(true);
        checkTutorial();
    }
    dispatchEvent(Event::COMPLETE);
}

void VictoryResults::checkTutorial() {
    if (Tutorial::hasPopup() || !stage())
        return;
    DisplayObject& statsBtn = gainsPanel.statsBtn;
    if (gainsPanel.levelUp && !Tutorial::getState(Tutorial::LEVEL_UP)) {
        // The hint points at the stats button, so the player is held until that appears or the
        // count is over.
        setCloseable(statsBtn.visible() || gainsPanel.counted());
        if (statsBtn.visible())
            Tutorial::showStep(Tutorial::LEVEL_UP, {.object = &statsBtn, .arrow = Tutorial::DOWN, .tween = true});
        // Only a count that ended without the button goes on to the item hints.
        if (statsBtn.visible() || !_closeable)
            return;
    }
    const auto pointAt = [](int step, ItemIcon* tile) {
        return tile &&
               Tutorial::showStep(step, {.object = tile, .arrow = Tutorial::DOWN, .tween = true, .trigger = tile});
    };
    // The second hint is tried only if the first had no tile or was not shown.
    if (!pointAt(Tutorial::ITEM_EQUIP_ICON, ItemIcon::getEquipmentTile(true, gainsPanel.tiles)))
        pointAt(Tutorial::ITEM_ABILITY_UPGRADE_ICON, ItemIcon::getAbilityChangeTile(gainsPanel.tiles));
}
