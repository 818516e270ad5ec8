/*
 * Offers three actions on the slot of one tile, and leaves switching and removing to that tile. No
 * enchant is stored here: the slot is looked up each time, so the window stays right when its
 * content changes while open.
 */
#include "ui/enchant/EnchantOptionsWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/enchant/EnchantWindow.h"

EnchantOptionsWindow::EnchantOptionsWindow(EnchantTile& tile) : _tile(&tile) {
    viewBtn = &addOption(lang::UI_VIEW(), [this] { onView(); });
    addOption(lang::UI_SWITCH(), [this] { _tile->showChangeableEnchants(this); });
    // Removing is equipping NONE into the same slot.
    removeBtn = &addOption(lang::UI_REMOVE(), [this] { _tile->doEnchantEquip(CharacterDALC::NONE); });
    me().enchants->addEventListener(Event::CHANGE, this, &EnchantOptionsWindow::update);
    update();
}

void EnchantOptionsWindow::update() {
    // Viewing and removing need an enchant in the slot; switching stays enabled without one.
    for (DisplayObject* button : {viewBtn, removeBtn})
        Util::setObjectEnabled(button, me().enchants->getEnchantSlot(_tile->slot) != nullptr);
}

void EnchantOptionsWindow::onView() {
    if (const Ref<EnchantData> enchant = me().enchants->getEnchantSlot(_tile->slot))
        DialogManager::showDialog(make<EnchantWindow>(enchant), {.parent = this});
}
