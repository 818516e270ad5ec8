/*
 * Turns a collection of mounts into icon tiles and gives them to a sorted grid, whose chosen order
 * is saved for each character. The constructor wires the buttons and draws once; for changeable
 * mounts, every later change of the collection draws the tiles anew. The grid shows the mounts
 * passed in, while the button handlers work on those of the player, so the two differ when
 * somebody else's mounts are on display.
 */
#include "ui/mount/MountSelectWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/craft/CraftBook.h"
#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/CountText.h"
#include "model/utility/Label.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "server/ErrorCode.h"
#include "ui/craft/CraftTradeWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/equipment/EquipmentOpeners.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemTooltip.h"
#include "ui/mount/MountActions.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// The save state keeps the chosen order as an index into this list. Moving or inserting an entry
// therefore changes what an index stored earlier selects.
std::vector<ItemSort> getMountSorts() {
    using enum ItemSort::Key;
    return {{lang::UI_STATS, {TOTAL, RARITY}},
            {lang::STAT_POWER, {POWER, TOTAL, RARITY}},
            {lang::STAT_STAMINA, {STAMINA, TOTAL, RARITY}},
            {lang::STAT_AGILITY, {AGILITY, TOTAL, RARITY}},
            {lang::UI_RARITY, {RARITY, TOTAL}}};
}

}  // namespace

MountSelectWindow::MountSelectWindow(const Ref<Mounts>& mounts, bool changeable)
    : GameSpriteWindow("mount/MountSelectWindow"),
      _mounts(mounts),
      _changeable(changeable),
      _grid(placeList(itemGrid()), getMountSorts(), saveState().getMountSelectSort(me().id())) {
    showText("nameTxt", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_MOUNT));
    showText("sortTxt", Util::formatLabel(lang::UI_SORT()));
    place("dropdown", _grid.dropdown).on(Event::CHANGE, this, [this] {
        saveState().setMountSelectSort(me().id(), _grid.dropdown->selectedIndex());
    });
    onPress("tradeBtn", &MountSelectWindow::onTrade);
    onPress("createBtn", &MountSelectWindow::onSummon);
    onPress("cosmeticBtn", &MountSelectWindow::onCosmetic);
    onPress("helpBtn", [this] { showMountHelp(this); });
    // Mounts that are not changeable get neither listener: their tiles are drawn once below and no
    // tutorial step appears.
    if (changeable) {
        mounts->addEventListener(Event::CHANGE, this, &MountSelectWindow::update);
        addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &MountSelectWindow::checkTutorial);
    }
    listenForClose();
    update();
}

// Makes every tile afresh instead of matching old ones to mounts. The count comes from the tiles,
// so it has to be written before they are moved into the grid.
void MountSelectWindow::update() {
    ItemIcon::Tiles tiles;
    for (const Ref<MountData>& mount : _mounts->mounts()) {
        tiles.push_back(
            make<ItemIcon>(mount->mountRef, 1, ItemIconOptions{.clickable = true, .data = mount, .loaded = false}));
        if (_changeable) {
            tiles.back()->showComparison();
            tiles.back()->setItemTooltipType(ItemTooltip::TYPE_VIEW);
        }
    }
    showText("countTxt", formatCount(std::ssize(tiles), VariableBook::mountMax()));
    _grid.setTiles(std::move(tiles));
}

void MountSelectWindow::checkTutorial() {
    // Once for each opening, not again at the return from another window.
    removeEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &MountSelectWindow::checkTutorial);
    // The hint needs both conditions: no mount yet, and at least one mount item to summon from. A
    // player with 0 mounts and 2 such items sees it; one with 0 and 0, or with 1 and 2, does not.
    if (_mounts->mounts().empty() && me().getItemTypeQty(ItemRef::ITEM_TYPE_MOUNT) > 0)
        Tutorial::showStep(Tutorial::MOUNT_SUMMON_BUTTON,
                           {.object = &part<DisplayObject>("createBtn"), .arrow = Tutorial::DOWN, .tween = true});
}

void MountSelectWindow::onTrade() {
    DialogManager::showDialog(make<CraftTradeWindow>(CraftBook::getTradeRefsByType(CraftTradeRef::TRADE_TYPE_MOUNT)),
                              {.parent = this});
}

void MountSelectWindow::onSummon() {
    // The limit itself is already full: with a maximum of 10, the ninth mount still lets the list
    // of items open, the tenth brings the error.
    if (std::ssize(me().mounts->mounts()) >= VariableBook::mountMax())
        return showErrorCode(ErrorCode::MAX_MOUNTS);
    showUsableItems(
        me().inventory->getItemsByType(ItemRef::ITEM_TYPE_MOUNT),
        {.name = lang::UI_SUMMON(), .large = true, .helpText = Util::parseMultiLine(lang::MOUNT_HELP_DESC())});
}

void MountSelectWindow::onCosmetic() {
    // A cosmetic needs a ridden mount to go on, so without one the window stays open and only the
    // error shows. Otherwise this window leaves first, and the cosmetics open without a parent to
    // return to.
    if (!me().mounts->getMountEquipped())
        return showError(lang::ERROR_BLANK_EQUIPMENT_COSMETIC());
    scrollOut();
    showCosmeticsWindow(nullptr);
}
