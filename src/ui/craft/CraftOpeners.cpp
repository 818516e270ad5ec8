/*
 * Gathers the calls that open crafting windows, so that callers need just item or trade data and
 * not the window classes. The main window goes through the feature check of showFeatureWindow(),
 * the others straight to DialogManager.
 */
#include "ui/craft/CraftOpeners.h"

#include "hub/Features.h"
#include "ui/craft/CraftTradeWindow.h"
#include "ui/craft/CraftWindow.h"
#include "ui/craft/ItemExchangeWindow.h"
#include "ui/craft/ItemReforgeWindow.h"

void showCraftWindow() {
    showFeatureWindow<CraftWindow>(Feature::CRAFT, nullptr);
}

void showItemExchangeWindow(const ItemData& stack, const std::vector<int>& currencies) {
    // A null item or a quantity of zero or less is ignored silently, without a message to the
    // player.
    if (stack.itemRef && stack.qty > 0)
        DialogManager::showDialog(make<ItemExchangeWindow>(stack), {.currencies = currencies});
}

void showItemReforgeWindow(const Ref<ItemRef>& item, const std::vector<int>& currencies) {
    DialogManager::showDialog(make<ItemReforgeWindow>(item),
                              {.parent = DialogManager::find<CraftWindow>(), .currencies = currencies});
}

void showCraftTradeWindow(const std::vector<Ref<CraftTradeRef>>& trades) {
    DialogManager::showDialog(make<CraftTradeWindow>(trades));
}
