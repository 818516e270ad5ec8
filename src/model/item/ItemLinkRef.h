// What an item can become, and what that costs. Both are looked up when asked, for neither may be read yet when the
// item is.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class CraftReforgeRef;
class CraftUpgradeRef;
class ItemRef;

struct ItemLinkRef {
    int itemID;
    // That of the item which it belongs to.
    int itemType;
    // Of the cost in the craft table.
    std::string link;

    Ref<ItemRef> itemRef() const;
};

struct ItemUpgradeRef : ItemLinkRef {
    Ref<CraftUpgradeRef> upgradeRef() const;
};

struct ItemReforgeRef : ItemLinkRef {
    Ref<CraftReforgeRef> reforgeRef() const;
};
