#include "ui/item/ItemUseWindow.h"

#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemUse.h"

ItemUseWindow::ItemUseWindow(const ItemData& stack) : GameSpriteWindow("item/ItemUseWindow"), _stack(stack) {
    showText("itemNameTxt", stack.itemRef->coloredName());
    showText("minBtn", Util::numberFormat(1));
    showText("maxBtn", Util::numberFormat(stack.qty));
    place("thumbnail", make<ItemThumbnail>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true}));
    onPress("minBtn", [this] { setQty(1); });
    onPress("minusBtn", [this] { setQty(_qty - 1); });
    onPress("plusBtn", [this] { setQty(_qty + 1); });
    onPress("maxBtn", [this] { setQty(_stack.qty); });
    onPress("useBtn", [this] { doUseConsumableConfirm({_stack.itemRef, _qty}); });
    listenForClose();
    setQty(1);
}

void ItemUseWindow::setQty(int qty) {
    _qty = std::max(1, std::min(qty, _stack.qty));
    showText("qtyTxt", Util::numberFormat(_qty));
    for (const char* button : {"minBtn", "minusBtn"})
        Util::setObjectEnabled(&part<DisplayObject>(button), _qty > 1);
    for (const char* button : {"maxBtn", "plusBtn"})
        Util::setObjectEnabled(&part<DisplayObject>(button), _qty < _stack.qty);
}
