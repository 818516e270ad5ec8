/*
 * Shows one enchant and turns each button into a request to the server. Equipping and unequipping
 * share equip(), and only the target slot and the uid tell them apart; destroying and rerolling
 * ask for confirmation first. Each request has an `apply` step, which puts the reply into the
 * player's data, and some have a `show` step for windows and sound. The window redraws on the
 * CHANGE event of the player's enchants, so the button handlers do not call update() themselves.
 */
#include "ui/enchant/EnchantWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/craft/CraftBook.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "ui/craft/CraftActions.h"
#include "ui/craft/OptionsWindow.h"
#include "ui/craft/StatsTile.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/enchant/EnchantSlotSelectWindow.h"
#include "ui/item/ItemIcon.h"

namespace {

void applyEnchantDestroy(const Message& reply) {
    me().enchants->setEnchantSlots(reply);
    me().enchants->removeEnchant(reply.get(wire::ENCHANT_UID));
    me().addItems(ItemData::listFromMessage(reply));
}

// The window keeps its own pointer to the enchant, so it shows the new stats only if updateEnchant
// changes that same object.
void applyEnchantReroll(const Message& reply) {
    removeSpentItems(reply);
    me().enchants->updateEnchant(*make<EnchantData>(reply));
    AudioManager::playSoundLink(SoundRef::EXCHANGE);
}

}  // namespace

EnchantWindow::EnchantWindow(const Ref<EnchantData>& enchant)
    : GameSpriteWindow("enchant/EnchantWindow"),
      _enchant(enchant),
      reroll(place("reroll", make<CostPanel>(lang::UI_REROLL(),
                                             lang::UI_REROLL_DESC({ItemRef::getItemName(ItemRef::ITEM_TYPE_ENCHANT)}),
                                             [this] { onReroll(); }))) {
    showText("nameTxt", ItemRef::getItemName(ItemRef::ITEM_TYPE_ENCHANT));
    showText("itemNameTxt", enchant->enchantRef->coloredName());
    onPress("equipBtn", &EnchantWindow::onEquip);
    // slot() is read at the press and not here, since the enchant may have moved after the window
    // opened.
    onPress("unequipBtn", [this] { equip(slot(), CharacterDALC::NONE); });
    onPress("destroyBtn", &EnchantWindow::onDestroy);
    me().enchants->addEventListener(Event::CHANGE, this, &EnchantWindow::update);
    listenForClose();
    update();
}

int EnchantWindow::slot() const {
    return me().enchants->getSlotOf(*_enchant);
}

void EnchantWindow::update() {
    place("icon", make<ItemThumbnail>(_enchant->enchantRef, 1, ItemIconOptions{.data = _enchant})).showComparison();
    place("stats", make<StatsTile>(_enchant->stats, _enchant->getGameModifiers(), StatsTile::FIRST_TWO));
    reroll.showReroll(CraftBook::getItemRerollRef(*_enchant->enchantRef), _enchant->rerolls);
    // Slot 0 counts as worn and -1 as not worn, so exactly one of the two buttons is shown.
    showPart("equipBtn", slot() < 0);
    showPart("unequipBtn", slot() >= 0);
}

void EnchantWindow::onEquip() {
    auto* slots = DialogManager::showDialog(make<EnchantSlotSelectWindow>());
    // The uid goes into the slot picked in the other window, which stays open until the reply
    // arrives.
    slots->on(Event::SELECT, this, [=, this] { equip(slots->selectedSlot(), _enchant->uid); });
}

void EnchantWindow::equip(int target, std::int64_t uid) {
    // The slot window is looked up again, because unequipping opens none and the player may have
    // closed it before the reply. The choice of sound needs `apply` to have run first: only then
    // does slot() tell whether the enchant is now worn.
    const auto show = [this](const Message&) {
        if (auto* slots = DialogManager::find<EnchantSlotSelectWindow>())
            slots->scrollOut();
        AudioManager::playSoundLink(slot() >= 0 ? SoundRef::EQUIP : SoundRef::UNEQUIP);
    };
    ask(*this, CharacterDALC::doEnchantEquip(target, uid),
        {.apply = [](const Message& reply) { me().enchants->setEnchantSlots(reply); }, .show = show});
}

void EnchantWindow::onDestroy() {
    // The enchant is gone after this reply, so its window and the options window close before the
    // gained items are shown.
    const auto show = [this](const Message& reply) {
        scrollOut();
        OptionsWindow::closeOpen();
        showGainedItems(reply);
    };
    confirm(this, lang::UI_DESTROY_CONFIRM({_enchant->enchantRef->coloredName()}), [=, this] {
        ask(*this, CharacterDALC::doEnchantDestroy(_enchant->uid), {.apply = applyEnchantDestroy, .show = show});
    });
}

void EnchantWindow::onReroll() {
    confirm(this, lang::UI_REROLL_CONFIRM({_enchant->enchantRef->coloredName()}),
            [this] { ask(*this, CharacterDALC::doEnchantReroll(_enchant->uid), {.apply = applyEnchantReroll}); });
}
