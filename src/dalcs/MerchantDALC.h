// Buying, selling and crafting. An item is named by its id and its type.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/MerchantConstants.h"

class MerchantDALC : public BaseDALC<MERCHANT_DALC, MerchantCommand> {
public:
    using enum MerchantCommand;

    // The cost is what the player was shown for the whole quantity.
    static Ref<Request> doItemPurchase(int id, int type, int currencyID, int cost, int qty = 1,
                                       const std::string& data = {}) {
        return send(ITEM_PURCHASE, Message()
                                       .put(wire::ITEM_ID, id)
                                       .put(wire::ITEM_TYPE, type)
                                       .put(wire::ITEM_QTY, qty)
                                       .put(wire::CURRENCY_ID, currencyID)
                                       .put(wire::CURRENCY_COST, cost)
                                       .putIf(!data.empty(), wire::ITEM_DATA, data));
    }
    static Ref<Request> doItemSell(int id, int type, int qty = 1) {
        return request(ITEM_SELL, wire::ITEM_ID, wire::ITEM_TYPE, wire::ITEM_QTY)(id, type, qty);
    }
    static constexpr auto doItemContents = request(ITEM_CONTENTS, wire::ITEM_ID, wire::ITEM_TYPE);
    // The last argument is the place of the upgrade in the item's own list.
    static constexpr auto doItemUpgrade = request(ITEM_UPGRADE, wire::ITEM_ID, wire::ITEM_TYPE, wire::CRAFT_ID);
    static constexpr auto doItemExchange = request(ITEM_EXCHANGE, wire::ITEM_LIST);
    static constexpr auto doItemTrade = request(ITEM_TRADE, wire::CRAFT_ID);
    static constexpr auto doItemFusion = request(ITEM_FUSION, wire::ITEM_ID);
    static constexpr auto doItemReforge =
        request(ITEM_REFORGE, wire::ITEM_ID, wire::ITEM_TYPE, wire::ITEM_RESULT_ID, wire::ITEM_RESULT_TYPE);

    // A purchase for money in two steps: the first opens the store's own window. The name is plain text.
    static constexpr auto doPaymentSteamStart = request(PAYMENT_STEAM_START, wire::PAYMENT_ID, wire::PAYMENT_DESC);
    static constexpr auto doPaymentSteamComplete = request(PAYMENT_STEAM_COMPLETE);
};
