// A tab of the shop with the items on it.
#pragma once

#include "model/item/ItemRef.h"

class ShopTabRef : public Object {
public:
    // Leaves out the items that no book has.
    ShopTabRef(int id, const XMLReader& row);

    const int id;
    const std::string name;
    std::vector<Ref<ItemRef>> items;

    bool hasTutorialShopItem() const;
};
