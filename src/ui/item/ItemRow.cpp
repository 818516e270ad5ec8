#include "ui/item/ItemRow.h"

ItemIcon::Tiles addItemRow(Sprite& parent, const std::string& placeholder, const ItemDatas& items) {
    const DisplayObject& slot = parent.part<DisplayObject>(placeholder);
    double x = slot.x() - (double(items.size()) - 1) * slot.width() / 2;
    ItemIcon::Tiles icons;
    for (const ItemData& stack : items) {
        icons.push_back(make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true}));
        parent.addChild(icons.back())->setPosition(roundHalfUp(x), slot.y());
        x += slot.width();
    }
    return icons;
}
