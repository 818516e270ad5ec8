// An item with a field for a signed quantity. Its remove button sends Event::SELECT.
#pragma once

#include "ui/item/ItemIcon.h"

class ItemAdjustTile : public GameSpriteContainer {
public:
    // Begins with the quantity 1.
    explicit ItemAdjustTile(const Ref<ItemRef>& item);

    const Ref<ItemRef>& itemRef() const { return icon.itemRef(); }
    int qty() const { return icon.qty(); }

private:
    void onChange();

    ItemIcon& icon;
    TextField& quantityTxt = part<TextField>("quantityTxt");
};
