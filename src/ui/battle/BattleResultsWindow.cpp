#include "ui/battle/BattleResultsWindow.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/platform/GameAnalytics.h"
#include "model/utility/DelayFunction.h"
#include "ui/battle/BattleGainsPanel.h"
#include "ui/battle/LevelUpSign.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"

BattleResultsWindow::BattleResultsWindow(bool victory, const BattleGains& gains)
    : GameSpriteWindow("battle/BattleResultsWindow"),
      gainsPanel(place("gains", make<BattleGainsPanel>(gains, true))) {
    place("levelUp", gainsPanel.levelUpSign);
    showText("nameTxt", victory ? lang::BATTLE_VICTORY() : lang::BATTLE_DEFEAT());
    ListOptions grid = itemGrid();
    grid.empty = lang::BATTLE_NO_ITEMS_FOUND();
    ListView& list = placeList(grid);
    if (!gainsPanel.tiles.empty())
        addItemCells(list);
    list.setTiles(gainsPanel.tiles);
    if (victory)
        playVictoryFanfare(*this);
    if (gainsPanel.levelUp)
        gameAnalytics().setLevel(me().id(), me().level());
    Util::disableObject(&closeBtn);
    onPress(closeBtn, &BattleResultsWindow::close);
    listenForBack(this, &BattleResultsWindow::close);
    listenForForward(this, &BattleResultsWindow::close);
    DelayFunction::delay(0.5 / Util::testingSpeed(), this, [this] { onShown(); });
}

void BattleResultsWindow::onShown() {
    Util::enableObject(&closeBtn);
    gainsPanel.startCount();
}

void BattleResultsWindow::close() {
    if (!closeBtn.mouseEnabled() || scrollingOut())
        return;
    dispatchEvent(Event::COMPLETE);
    scrollOut();
}
