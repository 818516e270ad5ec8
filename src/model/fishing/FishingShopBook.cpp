/*
 * Rebuilds the shop's tabs from XML and tells whether an item is sold in any of them.
 */
#include "model/fishing/FishingShopBook.h"

#include "model/item/ItemRef.h"
#include "model/language/Language.h"

void FishingShopBook::init(const XMLReader& document) {
    _tabs.clear();
    int rows = 0;
    for (const XMLReader& tab : document.children("tabs/tab")) {
        _tabs.push_back({Language::getString(tab["name"].text()), {}});
        for (const XMLReader& row : tab.children("item")) {
            if (const Ref<ItemRef> item = ItemRef::fromXml(row))
                _tabs.back().items.push_back({rows, {item, row["qty"].integer(1)}, row["cost"].integer()});
            // Counts on across tabs and past rows without a known item, so ids match XML
            // positions: if row 1 is skipped, the next is still 2.
            ++rows;
        }
    }
}

bool FishingShopBook::hasItem(const ItemRef& item) {
    // Compares addresses, not ids.
    const auto sells = [&](const FishingShopItemRef& row) { return row.itemData.itemRef == &item; };
    return std::ranges::any_of(_tabs,
                               [&](const FishingShopTabRef& tab) { return std::ranges::any_of(tab.items, sells); });
}
