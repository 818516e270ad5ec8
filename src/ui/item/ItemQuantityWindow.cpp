#include "ui/item/ItemQuantityWindow.h"

#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"

ItemQuantityWindow::ItemQuantityWindow(const std::string& layout, const ItemData& stack, int qty)
    : GameSpriteWindow(layout),
      thumbnail(place("thumbnail", make<ItemThumbnail>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true}))),
      _stack(stack) {
    showText("itemNameTxt", stack.itemRef->coloredName());
    showText("minBtn", Util::numberFormat(1));
    showText("maxBtn", Util::numberFormat(stack.qty));

    onPress("minBtn", [this] { setQty(1); });
    onPress("minusBtn", [this] { setQty(_qty - 1); });
    onPress("plusBtn", [this] { setQty(_qty + 1); });
    onPress("maxBtn", [this] { setQty(_stack.qty); });
    listenForClose();
    setQty(qty);
}

void ItemQuantityWindow::setQty(int qty) {
    _qty = std::max(1, std::min(qty, _stack.qty));
    showText("qtyTxt", Util::numberFormat(_qty));
    for (const char* button : {"minBtn", "minusBtn"})
        Util::setObjectEnabled(&part<DisplayObject>(button), _qty > 1);
    for (const char* button : {"maxBtn", "plusBtn"})
        Util::setObjectEnabled(&part<DisplayObject>(button), _qty < _stack.qty);
}
