/*
 * Shows one tile for each upgrade path of the piece and refreshes the tiles as the bag changes.
 * Once the window has scrolled in, it may point the tutorial at an upgrade the player can make.
 */
#include "ui/equipment/EquipmentUpgradeWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/language/LanguageLink.h"
#include "ui/craft/CraftActions.h"
#include "ui/craft/ItemConversionTile.h"
#include "ui/tutorial/Tutorial.h"

EquipmentUpgradeWindow::EquipmentUpgradeWindow(const Ref<ItemRef>& piece) : GameSpriteWindow("craft/ConversionWindow") {
    showText("nameTxt", lang::UI_UPGRADE());
    showText("descTxt", lang::UI_SELECT_ITEM_UPGRADE({piece->coloredName()}));
    list.setCount(int(piece->upgrades.size()), [piece](int path) { return make<EquipmentUpgradeTile>(piece, path); });
    followBag(this, [this] { RecipeTile::updateAll(list); });
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &EquipmentUpgradeWindow::checkTutorial);
    listenForClose();
}

void EquipmentUpgradeWindow::checkTutorial() {
    if (Tutorial::getState(Tutorial::CRAFT_UPGRADE_BUTTON))
        return;
    // Takes the first path whose requirements are met, and scrolls to it before the arrow is
    // placed on its button. If no path qualifies, no step is shown.
    for (int path = 0; path < list.count(); ++path) {
        auto& tile = static_cast<RecipeTile&>(list.tileAt(path));
        if (!tile.getRequirementsMet())
            continue;
        list.scrollToTile(path);
        Tutorial::showStep(Tutorial::CRAFT_UPGRADE_BUTTON,
                           {.object = &tile.craftBtn, .arrow = Tutorial::UP, .shadow = false});
        return;
    }
}
