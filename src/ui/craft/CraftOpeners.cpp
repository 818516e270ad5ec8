#include "ui/craft/CraftOpeners.h"

#include "ui/dialog/Dialogs.h"

void showCraftWindow() {
    showNotYet();
}

void showItemExchangeWindow(const ItemData&, const std::vector<int>&) {
    showNotYet();
}

void showItemReforgeWindow(const Ref<ItemRef>&, const std::vector<int>&) {
    showNotYet();
}

void showCraftTradeWindow(const std::vector<Ref<CraftTradeRef>>&) {
    showNotYet();
}
