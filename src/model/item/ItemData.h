// An item and a quantity: the entry of loot lists, costs, rewards and the inventory. What only owned items have belongs
// to Inventory.
#pragma once

#include <vector>

#include "model/item/ItemRef.h"

struct ItemData;
using ItemDatas = std::vector<ItemData>;

struct ItemData {
    // Null if no book has the item.
    Ref<ItemRef> itemRef;
    int qty = 1;

    ItemData(Ref<ItemRef> item, int quantity) : itemRef(std::move(item)), qty(quantity) {}
    // Reads the attributes "id", "type" and "qty"; without "qty" it is 1.
    explicit ItemData(const XMLReader& element);
    explicit ItemData(const Message& message);
    // Reads "id:type:qty", the type as a number.
    static ItemData fromString(std::string_view text);

    static ItemDatas parseXml(const XMLReader& parent) { return parent.list<ItemData>("item"); }
    // The items of the row's last list of this name.
    static ItemDatas parseLastList(const XMLReader& row, std::string_view list);
    // These skip entries whose item is unknown. In a text, "5:2:10,7:3:100" is ten of material 5 and a hundred of
    // currency 7.
    static ItemDatas listFromMessage(const Message& message);
    static ItemDatas listFromString(std::string_view text);
    void toMessage(Message& message) const;

    // Whether the player owns all of the items, multiplied by the given number.
    static bool owned(const ItemDatas& items, int times = 1);
    static std::int64_t getItemRefQuantity(const ItemDatas& items, const ItemRef& item);
    // "-50 Gold, +3 Bronze Ore", for reports.
    static std::string parseSummary(const ItemDatas& removed, const ItemDatas& added);
    // Puts the most precious first: by rarity, then by type, by the total of stats and by id.
    static ItemDatas sortLoot(ItemDatas items);
};
