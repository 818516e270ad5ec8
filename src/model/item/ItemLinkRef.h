// A link from an item to what it can become, with the cost. Both are looked up on demand, because they may be read
// after the item.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class CraftReforgeRef;
class CraftUpgradeRef;
class ItemRef;

struct ItemLinkRef {
    int itemID;
    // The type of the item that the link belongs to.
    int itemType;
    // The link of the cost in the craft table.
    std::string link;

    Ref<ItemRef> itemRef() const;
};

struct ItemUpgradeRef : ItemLinkRef {
    Ref<CraftUpgradeRef> upgradeRef() const;
};

struct ItemReforgeRef : ItemLinkRef {
    Ref<CraftReforgeRef> reforgeRef() const;
};
