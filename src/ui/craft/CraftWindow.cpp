/*
 * Joins upgrading, exchanging, trading and reforging as tabs of one window, and offers a dialog
 * for locking items. The tabs get functions that make their panels, and the upgrade tab is
 * selected at construction. Tutorial hints wait for the end of the scroll-in, and locks are saved
 * when the lock dialog closes.
 */
#include "ui/craft/CraftWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/craft/CraftBook.h"
#include "runtime/display/Button.h"
#include "ui/craft/CraftExchangePanel.h"
#include "ui/craft/CraftGearPanel.h"
#include "ui/craft/ItemTradeTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/item/ItemSearchWindow.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// Lists the trades that are open when it is made.
class CraftTradePanel : public GameSprite {
public:
    CraftTradePanel() : GameSprite("craft/CraftTradePanel") {
        ItemTradeTile::fillList(placeList(RecipeTile::listOptions()), CraftBook::getTradeRefs());
    }
};

}  // namespace

CraftWindow::CraftWindow()
    : GameSpriteWindow("craft/CraftWindow"),
      tabs(placeTabs({{"upgradeTab", [] { return make<CraftGearPanel>(CraftGearPanel::UPGRADE); }},
                      {"exchangeTab", [] { return make<CraftExchangePanel>(); }},
                      {"tradeTab", [] { return make<CraftTradePanel>(); }},
                      {"reforgeTab", [] { return make<CraftGearPanel>(CraftGearPanel::REFORGE); }}})) {
    tabs.select(TAB_UPGRADE);
    onPress("lockBtn", &CraftWindow::onLock);
    // Waiting for the end of the movement lets the hints point at tiles and tabs in their final
    // place.
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &CraftWindow::checkTutorial);
    listenForClose();
}

void CraftWindow::checkTutorial() {
    // Once for each opening, not again at the return from another window.
    removeEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &CraftWindow::checkTutorial);
    // The player may have changed tabs during the scroll-in. The cast holds because the upgrade
    // tab's function makes a CraftGearPanel.
    if (tabs.selected() == TAB_UPGRADE)
        static_cast<CraftGearPanel*>(tabs.panel(TAB_UPGRADE))->checkTutorial();
    Tutorial::showStep(Tutorial::CRAFT_EXCHANGE_TAB,
                       {.object = &tabs.button(TAB_EXCHANGE), .arrow = Tutorial::UP, .shadow = false});
}

void CraftWindow::onLock() {
    ItemDatas stacks = me().inventory->items();
    // Offers for locking just what could be exchanged at all; empty stacks and entries without an
    // item are dropped before their item is used.
    std::erase_if(stacks, [](const ItemData& stack) {
        return stack.qty <= 0 || !stack.itemRef || !stack.itemRef->exchangeable();
    });
    // Items already locked start out selected, so the selection at closing is the complete new set
    // and unselecting one unlocks it.
    const ItemSearchOptions options{.closeOnSelect = false, .selectedItems = me().lockedItems(), .showLock = true};
    ItemSearchWindow* search = DialogManager::showDialog(make<ItemSearchWindow>(stacks, options), {.parent = this});
    search->on(Event::CLOSE, search, [search] {
        // An untouched selection saves nothing. The dialog may also close because of a logout,
        // when there is no character to change.
        if (!search->changed() || !loggedIn())
            return;
        // The locks must be set before the save, as doSaveConfig() is handed the character itself.
        me().setLockedItems(search->getSelectedItems());
        CharacterDALC::doSaveConfig(me());
    });
}
