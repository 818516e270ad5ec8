/*
 * One slot of enchants, whose mode decides what a choice does: nothing, report the slot, or start
 * changing it. A change runs from the tile to the options window if the slot is filled, or
 * straight to the list if it is empty, and ends in doEnchantEquip. The server's reply, not the
 * click, updates the player's slots.
 */
#include "ui/enchant/EnchantTile.h"

#include "dalcs/CharacterDALC.h"
#include "events/item/ItemEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Numbers.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/enchant/EnchantOptionsWindow.h"
#include "ui/enchant/EnchantSelectWindow.h"
#include "ui/item/ItemTooltip.h"

EnchantTile::EnchantTile(int number, const Ref<EnchantData>& enchant, Mode mode)
    : GameItemSprite("enchant/EnchantTile"),
      slot(number),
      _mode(mode) {
    setMouseChildren(false);
    setHandCursor(true);
    lightUp(*this);
    // The level is written only if the slot has a row in the book; otherwise there is no number to
    // show.
    if (locked() && EnchantBook::lookupSlot(slot))
        showText("levelTxt", Util::numberFormat(levelReq()));
    setEnchant(enchant);

    // A filled slot is chosen through its tooltip.
    addEventListener(ItemEvent::ITEM_SELECT, this, &EnchantTile::choose);
    // Limited to empty slots, so that a filled one is not also chosen by the plain click.
    on(MouseEvent::CLICK, this, [this] {
        if (!itemRef())
            choose();
    });
}

// A slot without a row asks for the highest int, which keeps it locked at any real level.
int EnchantTile::levelReq() const {
    const Ref<EnchantSlotRef> row = EnchantBook::lookupSlot(slot);
    return row ? row->levelReq : std::numeric_limits<int>::max();
}

// A read-only tile is not locked, whatever the player's own level.
bool EnchantTile::locked() const {
    return _mode != READ_ONLY && me().level() < levelReq();
}

void EnchantTile::setEnchant(const Ref<EnchantData>& enchant) {
    // Indexed by the mode, so the order must match that of the Mode values.
    constexpr int ACTIONS[] = {ItemTooltip::TYPE_NONE, ItemTooltip::TYPE_CHANGE, ItemTooltip::TYPE_SELECT};
    const Ref<ItemRef> item = enchant ? enchant->enchantRef : nullptr;
    setItemTooltip(item, {.type = ACTIONS[_mode], .data = enchant});
    Util::setObjectEnabled(&place("icon", make<ItemIcon>(item)), !locked());
    showPart("lock", locked());
}

void EnchantTile::choose() {
    if (_mode == READ_ONLY)
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    if (locked())
        showError(lang::ERROR_REQUIREMENT_LEVEL(
            {EnchantBook::lookupSlot(slot) ? Util::numberFormat(levelReq()) : lang::UI_QUESTION_MARK()}));
    else if (_mode == SELECTABLE)
        dispatchEvent(Event::SELECT);
    else if (me().enchants->getEnchantSlot(slot))
        DialogManager::showDialog(make<EnchantOptionsWindow>(*this));
    else
        showChangeableEnchants(nullptr);
}

// Serves both the empty slot, without a parent, and the switch option, which passes its window as
// the parent.
void EnchantTile::showChangeableEnchants(GameScreen* parent) {
    if (me().enchants->enchants().empty())
        return showError(lang::ERROR_ENCHANT_INSERT_UNAVAILABLE());
    auto* list = DialogManager::showDialog(make<EnchantSelectWindow>(me().enchants, true, slot), {.parent = parent});
    // The enchant is read when the event arrives, as nothing is selected yet when the list opens.
    list->on(Event::SELECT, this, [=, this] { doEnchantEquip(list->selectedEnchant()->uid); });
}

// Inserts, switches and removes alike. The sound depends on the slot after the change, so `show`
// needs the slots that `apply` has stored: a slot now filled plays EQUIP, an empty one UNEQUIP.
// The list is closed only if it is open, since a removal does not go through it.
void EnchantTile::doEnchantEquip(std::int64_t uid) {
    const auto show = [this](const Message&) {
        if (auto* list = DialogManager::find<EnchantSelectWindow>())
            list->scrollOut();
        OptionsWindow::closeOpen();
        AudioManager::playSoundLink(me().enchants->getEnchantSlot(slot) ? SoundRef::EQUIP : SoundRef::UNEQUIP);
    };
    ask(*this, CharacterDALC::doEnchantEquip(slot, uid),
        {.disable = false, .apply = [](const Message& reply) { me().enchants->setEnchantSlots(reply); }, .show = show});
}
