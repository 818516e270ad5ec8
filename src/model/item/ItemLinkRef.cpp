/*
 * Turns the ids and link texts of a link into book entries, asking the books again on every call.
 */
#include "model/item/ItemLinkRef.h"

#include "model/craft/CraftBook.h"
#include "model/item/ItemBook.h"

Ref<ItemRef> ItemLinkRef::itemRef() const {
    return ItemBook::lookup(itemID, itemType);
}

Ref<CraftUpgradeRef> ItemUpgradeRef::upgradeRef() const {
    return CraftBook::lookupUpgradeLink(link);
}

Ref<CraftReforgeRef> ItemReforgeRef::reforgeRef() const {
    return CraftBook::lookupReforgeLink(link);
}
