// Fishing events, and the fishing shop.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/EventConstants.h"
#include "server/FishingConstants.h"

class FishingDALC : public BaseDALC<FISHING_DALC, FishingCommand> {
public:
    using enum FishingCommand;

    static constexpr auto doEventStats = request(EVENT_STATS, wire::EVENT_ID);
    static constexpr auto doEventLootCheck = request(EVENT_LOOT_CHECK);
    static constexpr auto doEventLootItems = request(EVENT_LOOT_ITEMS, wire::EVENT_ID);
    // The id is that of the row in the fishing shop, not of what it sells.
    static Ref<Request> doItemPurchase(int shopItemID, int qty = 1) {
        return request(ITEM_PURCHASE, wire::ITEM_ID, wire::ITEM_QTY)(shopItemID, qty);
    }
};
