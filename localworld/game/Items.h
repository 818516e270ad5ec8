// Item stacks as messages carry them, and the ids of item types and currencies.
#pragma once

#include "localworld/game/Archive.h"
#include "server/ServerConstants.h"

namespace world {

enum ItemType {
    EQUIPMENT = 1,
    MATERIAL,
    CURRENCY,
    CONSUMABLE,
    SERVICE,
    FAMILIAR,
    FUSION,
    MOUNT,
    RUNE,
    GUILD_ITEM,
    ENCHANT,
    FISH,
    BAIT,
    BOBBER
};

enum Currency { GOLD = 1, CREDITS, EXPERIENCE, ENERGY, TICKETS, POINTS, HONOR, SHARDS, TOKENS, BADGES };

struct Item {
    int id = 0;
    int type = 0;
    int quantity = 1;

    Item() = default;
    Item(int itemId, int itemType, int itemQuantity = 1) : id(itemId), type(itemType), quantity(itemQuantity) {}
    explicit Item(const Message& message)
        : Item(message.get(ServerConstants::ITEM_ID), message.get(ServerConstants::ITEM_TYPE),
               message.get(ServerConstants::ITEM_QTY)) {}
    void toMessage(Message& message) const {
        message.put(ServerConstants::ITEM_ID, id)
            .put(ServerConstants::ITEM_TYPE, type)
            .put(ServerConstants::ITEM_QTY, quantity);
    }
    bool is(const Item& other) const { return id == other.id && type == other.type; }
    void keep(Archive& archive) { archive("id", id)("type", type)("quantity", quantity); }
};

using Items = std::vector<Item>;

inline Message toMessage(const Item& item) {
    Message message;
    item.toMessage(message);
    return message;
}
inline Message listOf(const Items& items) {
    return Message().putList(ServerConstants::ITEM_LIST, items);
}
inline Items itemsOf(const Message& message) {
    const Messages& list = message.get(ServerConstants::ITEM_LIST);
    return Items(list.begin(), list.end());
}

}  // namespace world
