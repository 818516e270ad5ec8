/*
 * Opens item lists for the rest of the game and keeps them in step with what is granted and spent.
 * The functions that show items all end in showItems(), which makes the window and hands it to
 * DialogManager. receiveItems() also adds the reply's items to the character, and
 * deductFromItemList() goes through the open dialogs to lower what was used.
 */
#include "ui/item/ItemOpeners.h"

#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyBook.h"
#include "model/equipment/Equipment.h"
#include "model/sound/SoundRef.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/equipment/EquipmentOpeners.h"
#include "ui/item/ItemListWindow.h"

ItemListWindow* showItems(const ItemDatas& items, const ItemListOptions& options) {
    return DialogManager::showDialog(make<ItemListWindow>(items, options));
}

ItemListWindow* showItem(const ItemData& item, const ItemListOptions& options) {
    return showItems({item}, options);
}

ItemListWindow* showUsableItems(const ItemDatas& items, ItemListOptions options) {
    options.compare = false;
    options.added = true;
    return showItems(items, options);
}

ItemListWindow* receiveItems(const Message& reply, const ReceiveOptions& options) {
    const ItemDatas items = ItemData::listFromMessage(reply);
    if (options.report)
        FernwickAnalytics::checkEconomyTransaction(*options.report, reply, {}, items);
    me().addItems(items);
    return showItems(items, {.added = true, .name = options.name});
}

// The topmost list that shows an item is the one that it was spent from.
void deductFromItemList(const ItemDatas& spent) {
    // The copied list holds its dialogs by Ref, so they outlive the walk. Each stack stops at the
    // first window that accepts it and so is deducted once, even if several lists show the item.
    const std::vector<Ref<GameScreen>> dialogs = DialogManager::dialogs();
    for (const ItemData& stack : spent)
        for (auto dialog = dialogs.rbegin(); dialog != dialogs.rend(); ++dialog)
            if (auto* list = dynamic_cast<ItemListWindow*>(dialog->get()); list && list->removeItem(stack))
                break;
}

// The credits are not added to the character here.
void showCreditsPurchased(int credits, const std::string& type, const std::string& name) {
    const ItemData stack(CurrencyBook::lookup(CurrencyRef::CURRENCY_CREDITS), credits);
    showItem(stack, {.name = name});
    AudioManager::playSoundLink(SoundRef::PURCHASE);
    FernwickAnalytics::trackEconomyTransaction({type}, ItemData::parseSummary({}, {stack}), credits, 0);
}

void showItemOwned(const Ref<ItemRef>& item) {
    // The cast also yields null for a null item, which then opens nothing.
    if (const auto* piece = dynamic_cast<const EquipmentRef*>(item.get()))
        showEquipmentWindow(Equipment::getAvailableSlot(piece->equipmentType()), findCharacterWindow());
}
