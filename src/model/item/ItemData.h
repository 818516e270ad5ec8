// A number of one item: what lists of loot, costs, rewards and possessions consist of.
#pragma once

#include <vector>

#include "model/item/ItemRef.h"

struct ItemData;
using ItemDatas = std::vector<ItemData>;

struct ItemData {
    // Nothing when no book has the item that was named.
    Ref<ItemRef> itemRef;
    int qty = 1;

    ItemData(Ref<ItemRef> item, int quantity) : itemRef(std::move(item)), qty(quantity) {}
    // "id" and "type" as every item is named, and "qty", which is 1 unless it stands there.
    explicit ItemData(const XMLReader& element);
    explicit ItemData(const Message& message);

    static ItemDatas parseXml(const XMLReader& parent) { return parent.list<ItemData>("item"); }
    // Those whose items the books have.
    static ItemDatas listFromMessage(const Message& message);
    void toMessage(Message& message) const;

    // Whether the player has all that, the given number of times over.
    static bool owned(const ItemDatas& items, int times = 1);
    static std::int64_t getItemRefQuantity(const ItemDatas& items, const ItemRef& item);
    // "-50 Gold, +3 Bronze Ore", for reports.
    static std::string parseSummary(const ItemDatas& removed, const ItemDatas& added);
    // The most precious first: by rarity, then by type, by the total of stats and by id.
    static ItemDatas sortLoot(ItemDatas items);
};
