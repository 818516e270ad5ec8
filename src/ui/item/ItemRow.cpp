#include "ui/item/ItemRow.h"

ItemIcon::Tiles addItemRow(Sprite& parent, const std::string& placeholder, const ItemDatas& items) {
    const DisplayObject& slot = parent.part<DisplayObject>(placeholder);
    constexpr double PITCH = 60;
    const double count = double(items.size()), step = std::min(PITCH, slot.width() / std::max(count, 1.0));
    double x = slot.x() + (slot.width() - (count - 1) * step) / 2;
    ItemIcon::Tiles icons;
    for (const ItemData& stack : items) {
        icons.push_back(make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true}));
        parent.addChild(icons.back())->setPosition(roundHalfUp(x), slot.y());
        x += step;
    }
    return icons;
}
