/*
 * Reads stacks, each an item with a quantity, from XML, messages and text, and compares, sums up,
 * describes or sorts lists of them. An item that can't be found leaves a stack whose itemRef is
 * null. The two list readers for messages and text drop such stacks, but a single stack is handed
 * on as it is, so its user has to check.
 */
#include "model/item/ItemData.h"

#include <algorithm>
#include <tuple>

#include "model/character/LoggedInPlayer.h"
#include "model/equipment/EquipmentRef.h"
#include "model/item/ItemBook.h"
#include "model/utility/Parse.h"
#include "server/ServerConstants.h"

ItemData::ItemData(const XMLReader& element) : ItemData(ItemRef::fromXml(element), element["qty"].integer(1)) {}

ItemData::ItemData(const Message& message)
    : ItemData(ItemRef::fromMessage(message), message.get(ServerConstants::ITEM_QTY)) {}

ItemDatas ItemData::parseLastList(const XMLReader& row, std::string_view list) {
    ItemDatas items;
    // Each list replaces the one before, so the last one counts alone and nothing is merged.
    for (const XMLReader& each : row.children(list))
        items = parseXml(each);
    return items;
}

ItemDatas ItemData::listFromMessage(const Message& message) {
    ItemDatas items;
    for (const Message& entry : message.get(ServerConstants::ITEM_LIST))
        if (ItemData item(entry); item.itemRef)
            items.push_back(std::move(item));
    return items;
}

// The format is id:type:quantity, so "12:3:5" means five of item 12 of type 3. Resizing to 3 makes
// the indexing valid when fields are missing, and drops surplus ones.
ItemData ItemData::fromString(std::string_view text) {
    std::vector<std::string_view> fields = Util::split(text, ':');
    fields.resize(3);
    return {ItemBook::lookup(Util::parseInteger(fields[0]), Util::parseInteger(fields[1])),
            Util::parseInteger(fields[2])};
}

ItemDatas ItemData::listFromString(std::string_view text) {
    ItemDatas items;
    for (const std::string_view entry : Util::split(text, ','))
        if (ItemData item = fromString(entry); item.itemRef)
            items.push_back(std::move(item));
    return items;
}

// Needs a stack with an item, as itemRef is used without a test.
void ItemData::toMessage(Message& message) const {
    itemRef->toMessage(message);
    message.put(ServerConstants::ITEM_QTY, qty);
}

bool ItemData::owned(const ItemDatas& items, int times) {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return std::ranges::all_of(items, [player, times](const ItemData& item) {
        // Without a player or an item this is 0, so a stack with a positive quantity then counts
        // as not owned. An empty list is always owned.
        const int has = player && item.itemRef ? player->getItemQty(*item.itemRef) : 0;
        // Widened before multiplying: 2,000,000,000 times 2 doesn't fit an int.
        return has >= std::int64_t(item.qty) * times;
    });
}

// Compares addresses, so an equal copy of the item doesn't count. Stacks of 3 and 4 give 7.
std::int64_t ItemData::getItemRefQuantity(const ItemDatas& items, const ItemRef& item) {
    std::int64_t quantity = 0;
    for (const ItemData& stack : items)
        if (stack.itemRef == &item)
            quantity += stack.qty;
    return quantity;
}

std::string ItemData::parseSummary(const ItemDatas& removed, const ItemDatas& added) {
    std::string summary;
    // Both calls append to the same summary, so the comma also separates the removed from the
    // added items, as in "-2 Wood, +1 Plank". A stack without an item shows just its sign and
    // quantity.
    const auto write = [&summary](const ItemDatas& items, const char* sign) {
        for (const auto& [item, qty] : items) {
            summary.append(summary.empty() ? "" : ", ").append(sign).append(std::to_string(qty)).append(" ");
            summary.append(item ? item->name() : "");
        }
    };
    write(removed, "-");
    write(added, "+");
    return summary;
}

ItemDatas ItemData::sortLoot(ItemDatas items) {
    // Has to come before the sort, whose key dereferences itemRef.
    std::erase_if(items, [](const ItemData& stack) { return !stack.itemRef; });
    const auto worth = [](const ItemData& stack) {
        const ItemRef& item = *stack.itemRef;
        const auto* equipment = dynamic_cast<const EquipmentRef*>(&item);
        // Sorted in descending order: the highest rarity first, then the lowest type, as its
        // number is negated, then the highest total, which is 0 for all but equipment, and at last
        // the highest id. At equal rarity, type 1 thus precedes type 2.
        return std::tuple(item.rarity(), -item.itemType, equipment ? equipment->total() : 0, item.id);
    };
    std::ranges::stable_sort(items, std::ranges::greater(), worth);
    return items;
}
