/*
 * Builds one tile for each slot of the given enchants. When they are changeable, every tile also
 * follows the CHANGE event, and two buttons lead to the list of enchants and to the items that can
 * still be identified.
 */
#include "ui/enchant/EnchantsWindow.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/language/LanguageLink.h"
#include "model/variable/VariableBook.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/enchant/EnchantSelectWindow.h"
#include "ui/enchant/EnchantTile.h"
#include "ui/item/ItemOpeners.h"

EnchantsWindow::EnchantsWindow(const Ref<Enchants>& enchants, bool changeable)
    : GameSpriteWindow("enchant/EnchantsWindow") {
    showText("nameTxt", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_ENCHANT));
    part<Clip>("ring").play();
    for (int slot = 0; slot < Enchants::SLOTS; ++slot) {
        EnchantTile& tile = place("slot" + std::to_string(slot),
                                  make<EnchantTile>(slot, enchants->getEnchantSlot(slot),
                                                    changeable ? EnchantTile::CHANGEABLE : EnchantTile::READ_ONLY));
        // The handler reads the new enchant from the player and not from `enchants`, so
        // `changeable` must not be set for another character's enchants.
        if (changeable)
            enchants->on(Event::CHANGE, &tile, [&tile] { tile.setEnchant(me().enchants->getEnchantSlot(tile.slot)); });
    }
    showPart("browseBtn", changeable);
    showPart("identifyBtn", changeable);
    onPress("browseBtn", &EnchantsWindow::onBrowse);
    onPress("identifyBtn", &EnchantsWindow::onIdentify);
    listenForClose();
}

void EnchantsWindow::onBrowse() {
    DialogManager::showDialog(make<EnchantSelectWindow>(me().enchants, true), {.parent = this});
}

void EnchantsWindow::onIdentify() {
    // Reaching the limit is enough to refuse: with a limit of 100, the list still opens at 99
    // enchants but not at 100.
    if (std::ssize(me().enchants->enchants()) >= VariableBook::enchantMax())
        return showErrorCode(ErrorCode::MAX_ENCHANTS);
    showUsableItems(me().inventory->getItemsByType(ItemRef::ITEM_TYPE_ENCHANT),
                    {.name = lang::UI_IDENTIFY(), .large = true});
}
