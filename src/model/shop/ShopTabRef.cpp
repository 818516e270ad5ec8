/*
 * Builds a shop tab from its XML row, resolving the item elements once at construction, and tells
 * whether the tutorial's item is among them.
 */
#include "model/shop/ShopTabRef.h"

#include "model/language/Language.h"
#include "model/variable/VariableBook.h"

ShopTabRef::ShopTabRef(int position, const XMLReader& row)
    : id(position),
      name(Language::getString(row["name"].text())) {
    for (const XMLReader& element : row.children("item"))
        if (const Ref<ItemRef> item = ItemRef::fromXml(element))
            items.push_back(item);
}

bool ShopTabRef::hasTutorialShopItem() const {
    return std::ranges::count(items, VariableBook::tutorialShopItem()) > 0;
}
