/*
 * Shows the player's own character, with the bag and the equipment as two panels and buttons that
 * lead to other windows. The constructor fills everything in once; from then on the window follows
 * events of the character, its equipment, mounts and enchants, and refreshes the part concerned.
 * When the window has scrolled in, checkTutorial() chooses between a hint about unspent points and
 * those of the bag.
 */
#include "ui/character/CharacterWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/game/GameModifierTypes.h"
#include "model/mount/Mounts.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "ui/ability/AbilityListWindow.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterEquipmentPanel.h"
#include "ui/character/CharacterInfoWindow.h"
#include "ui/character/CharacterInventoryPanel.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayEffects.h"
#include "ui/enchant/EnchantOpeners.h"
#include "ui/platform/PlatformOpeners.h"
#include "ui/rune/RuneOpeners.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/tutorial/Tutorial.h"

// The base class gets the layout first, since place() and part() look for their targets in it. The
// references are then set in the order of their declaration, so the body can use all three.
CharacterWindow::CharacterWindow()
    : GameSpriteWindow("character/CharacterWindow"),
      inventory(place("inventory", make<CharacterInventoryPanel>())),
      equipment(place("equipment", make<CharacterEquipmentPanel>(me().data, true))) {
    showText("nameTxt", Util::parseName(me().name()));
    wireButtons();
    listenToCharacter();
    // The listeners report only later changes, so the first values have to be written here.
    updateStats();
    updatePoints();
    on(TweenEvent::SCROLL_IN_COMPLETE, this, [this] {
        // The listener removes itself, so the tutorial is started from here only the first time
        // the window scrolls in.
        off(TweenEvent::SCROLL_IN_COMPLETE, this);
        checkTutorial();
    });
}

void CharacterWindow::wireButtons() {
    showText("runesBtn", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_RUNE));
    showText("enchantsBtn", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_ENCHANT));
    showPart("achievementsBtn", AppInfo::allowAchievementShowable());
    // Without any enchants their button is hidden, and the runes button moves to the middle of the
    // equipment panel. With the panel at x 20 and 200 wide, a button 80 wide goes to x 80.
    if (EnchantBook::size() == 0) {
        showPart("enchantsBtn", false);
        DisplayObject& runesBtn = part<DisplayObject>("runesBtn");
        runesBtn.setX(equipment.x() + (equipment.box().width - runesBtn.width()) / 2);
    }
    onPress(pointsBtn, showCharacterStatWindow);
    onPress("resetBtn", showStatResetService);
    onPress("infoBtn", [] { DialogManager::showDialog(make<CharacterInfoWindow>()); });
    onPress("abilitiesBtn", &CharacterWindow::showAbilities);
    onPress("runesBtn", [this] { showRunesWindow(this); });
    onPress("enchantsBtn", [this] { showEnchantsWindow(this); });
    onPress("achievementsBtn", [] { showAchievements(); });
    listenForClose();
}

void CharacterWindow::listenToCharacter() {
    me().addEventListener(CharacterEvent::STATS_CHANGE, this, &CharacterWindow::updateStats);
    me().addEventListener(CharacterEvent::POINTS_CHANGE, this, &CharacterWindow::updatePoints);
    // Only the figure is replaced; items and stats have listeners of their own.
    me().on(CharacterEvent::APPEARANCE_CHANGE, this, [this] { equipment.setDisplay(me().data->toCharacterDisplay()); });
    me().equipment->addEventListener(Event::CHANGE, this, &CharacterWindow::updateEquipment);
    me().mounts->addEventListener(Event::CHANGE, this, &CharacterWindow::updateEquipment);
    me().enchants->addEventListener(Event::CHANGE, this, &CharacterWindow::updateStats);
}

void CharacterWindow::updateStats() {
    equipment.setStats(me().getTotalStats());
}

// What is worn can change the total stats, so they are handed to the panel again after it has
// redrawn its items.
void CharacterWindow::updateEquipment() {
    equipment.update();
    updateStats();
}

void CharacterWindow::updatePoints() {
    // The two buttons take turns: with unspent points the glowing points button is shown, and
    // without any the reset button is. The glow is turned off as well, not just hidden along with
    // its button.
    const bool any = me().points() > 0;
    showText(pointsBtn, "+" + std::to_string(me().points()));
    pointsBtn.setVisible(any);
    showPart("resetBtn", !any);
    any ? Util::glow(&pointsBtn, 0.3, 15) : Util::disableGlow(&pointsBtn);
}

void CharacterWindow::showAbilities() {
    // Power and its multiplier are read at the moment of the press, so the list opens with the
    // current values.
    DialogManager::showDialog(make<AbilityListWindow>(me().data->getAbilities(), me().getTotalStats().power,
                                                      me().getGameModifierValueTotal(GameModifier::TYPE_POWER_MULT)));
}

void CharacterWindow::checkTutorial() {
    const bool pointsDue = Tutorial::getState(Tutorial::EXTRA_STATS_ICON) && me().points() > 0;
    // The bag gets its turn if no points hint is due, and also if showStep() turns that hint down.
    if (!pointsDue || !Tutorial::showStep(Tutorial::EXTRA_STATS_BUTTON,
                                          {.object = &pointsBtn, .arrow = Tutorial::DOWN, .shadow = false}))
        inventory.checkTutorial();
}
