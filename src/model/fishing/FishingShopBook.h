// What the fishing shop sells for its own currency.
#pragma once

#include "model/item/ItemData.h"
#include "model/xml/XMLReader.h"

struct FishingShopItemRef {
    // The position among the rows of all tabs, by which a purchase names it.
    int id;
    ItemData itemData;
    int cost;
};

struct FishingShopTabRef {
    std::string name;
    // The items on offer. Rows whose item does not exist are left out.
    std::vector<FishingShopItemRef> items;
};

class FishingShopBook {
public:
    static void init(const XMLReader& document);
    static const std::vector<FishingShopTabRef>& tabs() { return _tabs; }
    static bool hasItem(const ItemRef& item);

private:
    static inline std::vector<FishingShopTabRef> _tabs;
};
