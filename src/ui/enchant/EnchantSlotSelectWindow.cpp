/*
 * Shows one tile for each slot, with what the player has in it now. A locked tile answers with an
 * error instead of the event, so only slots the player has unlocked are reported.
 */
#include "ui/enchant/EnchantSlotSelectWindow.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "ui/enchant/EnchantTile.h"

EnchantSlotSelectWindow::EnchantSlotSelectWindow() : GameSpriteWindow("enchant/EnchantSlotSelectWindow") {
    showText("descTxt", lang::UI_ENCHANT_SLOT_DESC({ItemRef::getItemName(ItemRef::ITEM_TYPE_ENCHANT)}));
    for (int slot = 0; slot < Enchants::SLOTS; ++slot)
        place("slot" + std::to_string(slot),
              make<EnchantTile>(slot, me().enchants->getEnchantSlot(slot), EnchantTile::SELECTABLE))
            .on(Event::SELECT, this, [=, this] {
                // Set before the event, since listeners read it through selectedSlot(); until then
                // it is -1.
                _selectedSlot = slot;
                dispatchEvent(Event::SELECT);
            });
    listenForClose();
}
