/*
 * Pressing the button asks for confirmation before the chosen quantity is used.
 */
#include "ui/item/ItemUseWindow.h"

#include "ui/item/ItemUse.h"

ItemUseWindow::ItemUseWindow(const ItemData& stack) : ItemQuantityWindow("item/ItemUseWindow", stack, 1) {
    onPress("useBtn", [this] { doUseConsumableConfirm(chosen()); });
}
