/*
 * Asks the server to use an item and changes the character when the reply comes. A confirmed stack
 * goes by its kind to the function for consumables, mounts or enchants, which can also be called
 * directly. These three work alike: `apply` brings the reply's changes into the character, and
 * `show` opens what the player may see or choose next. The used stack is read from the reply and
 * not from the request, so nothing is removed beforehand.
 */
#include "ui/item/ItemUse.h"

#include <algorithm>
#include <ranges>

#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/consumable/ConsumableModifierData.h"
#include "model/enchant/Enchants.h"
#include "model/language/LanguageLink.h"
#include "model/mount/Mounts.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/enchant/EnchantOpeners.h"
#include "ui/item/ItemListWindow.h"
#include "ui/item/ItemUseWindow.h"
#include "ui/mount/MountOpeners.h"

namespace {

// Takes the stack that a reply names from the character. Returns its item, which is null if it is unknown.
Ref<ItemRef> removeUsedStack(const Message& reply) {
    const ItemData used(reply);
    // An unknown item or a quantity of 0 leaves the inventory and the item list untouched.
    if (used.itemRef && used.qty > 0) {
        me().removeItems({used});
        deductFromItemList({used});
    }
    return used.itemRef;
}

void applyUse(const ConsumableRef& consumable, const Message& reply) {
    // Types without a case change nothing here. Loot is dealt with before this is called.
    switch (consumable.consumableType) {
        case ConsumableRef::CONSUMABLE_TYPE_MODIFIERS:
            return me().setConsumableModifiers(ConsumableModifierData::listFromMessage(reply));
        case ConsumableRef::CONSUMABLE_TYPE_SKIN_COLOR:
            // A reply without a skin colour keeps the present one.
            return me().setSkinColorID(reply.get(wire::CHARACTER_SKIN_COLOR, me().skinColorID()));
        case ConsumableRef::CONSUMABLE_TYPE_STAT_RESET:
            return applyStats(reply);
        case ConsumableRef::CONSUMABLE_TYPE_CUSTOMIZE:
            return me().addItems(ItemData::listFromMessage(reply));
    }
}

// Opens what the player has to choose now. His looks can also be chosen later.
void showChoice(const ConsumableRef& consumable) {
    if (consumable.consumableType == ConsumableRef::CONSUMABLE_TYPE_STAT_RESET)
        showCharacterStatWindow();
    else if (consumable.consumableType == ConsumableRef::CONSUMABLE_TYPE_CUSTOMIZE)
        showCharacterCustomizeWindow();
}

void onConsumableUsed(const Message& reply, const Tie& owner, const std::function<void()>& followUp) {
    // This is null if the item is unknown or no consumable. The use window still closes then and
    // the follow-up still runs, but no effect is applied.
    const auto consumable = boost::dynamic_pointer_cast<ConsumableRef>(removeUsedStack(reply));
    if (ItemUseWindow* window = DialogManager::find<ItemUseWindow>())
        window->scrollOut();
    if (consumable && consumable->consumableType == ConsumableRef::CONSUMABLE_TYPE_LOOT) {
        ItemListWindow* loot = receiveItems(
            reply, {.report = {{ECONOMY_TYPE_USE_CONSUMABLE, ECONOMY_CONTEXT_GAME, CURRENCY_TYPE_EARNED}}});
        // With loot the follow-up waits until the player closes the loot window. The return below
        // keeps it from running at once as well.
        if (owner.holds() && followUp)
            loot->on(Event::CLOSE, owner.owner(), followUp);
        return;
    }
    if (consumable)
        applyUse(*consumable, reply);
    // The owner may have gone while the request was under way, so the tie is checked now.
    if (owner.holds() && followUp)
        followUp();
}

void applyEnchant(const Message& reply) {
    // A reply without an enchant adds none, but the used stack is still removed.
    if (const Ref<EnchantData> enchant = EnchantData::fromMessage(reply))
        me().enchants->addEnchant(enchant);
    removeUsedStack(reply);
    AudioManager::playSoundLink(SoundRef::EXCHANGE);
}

void applyMount(const Message& reply) {
    if (const Ref<MountData> mount = MountData::fromMessage(reply))
        me().mounts->addMount(mount);
    removeUsedStack(reply);
    AudioManager::playSoundLink(SoundRef::EXCHANGE);
}

// A mount or an enchant is asked for by its item alone, so the quantity of the stack counts just
// for consumables. Other kinds do nothing.
void useStack(const ItemData& stack) {
    if (const auto consumable = boost::dynamic_pointer_cast<ConsumableRef>(stack.itemRef))
        doUseConsumable(consumable, {.qty = stack.qty});
    else if (stack.itemRef->itemType == ItemRef::ITEM_TYPE_MOUNT)
        doMountUse(*stack.itemRef);
    else if (stack.itemRef->itemType == ItemRef::ITEM_TYPE_ENCHANT)
        doEnchantUse(*stack.itemRef);
}

std::string getUseQuestion(const ItemData& stack) {
    const std::string name = stack.itemRef->coloredName();
    if (stack.qty == 1)
        return lang::UI_USE_CONSUMABLE_CONFIRM({name});
    return lang::UI_USE_CONSUMABLE_MULTIPLE_CONFIRM(
        {lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(stack.qty)}), name});
}

}  // namespace

void doUseConsumableConfirm(const ItemData& stack, const std::string& text) {
    if (!stack.itemRef || stack.qty < 1)
        return;
    const auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, ItemRef::getItemName(stack.itemRef->itemType),
                                           text.empty() ? getUseQuestion(stack) : text);
    // The stack is captured by value, because the reference passed in may be gone when the player
    // answers.
    dialog->on(DialogEvent::DIALOG_YES, dialog.get(), [stack] { useStack(stack); });
    DialogManager::showDialog(dialog);
}

void doUseConsumableSelectQty(const ItemData& stack) {
    if (stack.itemRef && stack.qty > 0)
        DialogManager::showDialog(make<ItemUseWindow>(stack));
}

void doUseConsumable(const Ref<ConsumableRef>& consumable, const UseOptions& options) {
    if (!loggedIn() || !consumable || options.qty < 1)
        return;
    // The raw owner pointer is tied now, and the reply asks the tie whether the owner is still
    // there. The follow-up is copied, since `options` may end with the call.
    const auto onUsed = [owner = options.owner ? Tie(options.owner) : Tie(), followUp = options.followUp](
                            const Message& reply) { onConsumableUsed(reply, owner, followUp); };
    ask(me(), holdCheckChain(CharacterDALC::doUseConsumable(consumable->id, options.qty)),
        {.apply = onUsed, .show = [consumable](const Message&) { showChoice(*consumable); }});
}

void doEnchantUse(const ItemRef& enchant) {
    const auto show = [](const Message& reply) {
        const std::vector<Ref<EnchantData>>& owned = me().enchants->enchants();
        // This looks for the enchant that `apply` has added, so `apply` has to run first. If the
        // uid is not found, nothing opens.
        const auto added = std::ranges::find(owned, reply.get(wire::ENCHANT_UID), &EnchantData::uid);
        if (added != owned.end())
            showEnchant(*added, false);
    };
    if (loggedIn())
        ask(me(), CharacterDALC::doEnchantUse(enchant.id), {.apply = applyEnchant, .show = show});
}

void doMountUse(const ItemRef& mount) {
    const auto show = [](const Message& reply) {
        if (const Ref<MountData> added = me().mounts->getMount(reply.get(wire::MOUNT_UID)))
            showMountWindow(added, me().tier(), false);
    };
    if (loggedIn())
        ask(me(), CharacterDALC::doMountUse(mount.id), {.apply = applyMount, .show = show});
}

Ref<ConsumableRef> getForcedConsumable(const ItemData& stack) {
    // The cast also gives null for a stack without an item.
    auto* consumable = dynamic_cast<ConsumableRef*>(stack.itemRef.get());
    return consumable && consumable->forceConsume && stack.qty > 0 ? consumable : nullptr;
}

bool useForcedConsumable(const ItemDatas& received) {
    for (const ItemData& stack : received | std::views::reverse)
        if (const Ref<ConsumableRef> consumable = getForcedConsumable(stack)) {
            // The default options use one unit, even from a stack of 3. The search ends here, so
            // one call starts at most one use.
            doUseConsumable(consumable);
            return true;
        }
    return false;
}
