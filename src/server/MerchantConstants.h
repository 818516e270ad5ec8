// Buying, selling and crafting, and the records of payments and purchases.
#pragma once

#include "server/ServerConstants.h"

// Numbers the requests for trading and crafting items and names the fields of payment and purchase
// records. Payments concern real money, purchases what is bought for gold, credits or honour. A
// Steam payment takes two requests, 9 to start it and 10 to complete it.
enum class MerchantCommand : int {
    ITEM_PURCHASE = 1,
    ITEM_SELL = 2,
    ITEM_CONTENTS = 3,
    ITEM_UPGRADE = 4,
    ITEM_EXCHANGE = 5,
    ITEM_TRADE = 6,
    ITEM_FUSION = 7,
    ITEM_REFORGE = 8,
    PAYMENT_STEAM_START = 9,
    PAYMENT_STEAM_COMPLETE = 10
};

namespace ServerConstants {

// Crafting.
inline constexpr IntKey CRAFT_ID = "cra0";

// Real-money payment records.
inline constexpr IntKey PAYMENT_ID = "pay0";
inline constexpr StringKey PAYMENT_CREATE_DATE = "pay1";
inline constexpr StringKey PAYMENT_USER_ID = "pay2";
inline constexpr IntKey PAYMENT_PLATFORM = "pay3";
inline constexpr IntKey PAYMENT_CREDITS = "pay4";
inline constexpr IntKey PAYMENT_DOLLARS = "pay5";
// Text, while PAYMENT_ID is an int and a different field despite the near name.
inline constexpr StringKey PAYMENT_PAYMENT_ID = "pay6";
inline constexpr StringKey PAYMENT_ORDER_ID = "pay7";
inline constexpr ObjectsKey PAYMENTS = "pay8";
inline constexpr IntKey PAYMENT_LIMIT = "pay9";
inline constexpr StringKey PAYMENT_DESC = "pay10";

// Purchase records of the shop.
inline constexpr IntKey PURCHASE_ID = "pur0";
inline constexpr StringKey PURCHASE_CREATE_DATE = "pur1";
inline constexpr ObjectKey PURCHASE_ITEM_DATA = "pur2";
inline constexpr IntKey PURCHASE_PLATFORM = "pur3";
// Gold, credits and honour have a field each, so an amount means something only with the key it
// came under.
inline constexpr IntKey PURCHASE_GOLD_SPENT = "pur4";
inline constexpr IntKey PURCHASE_CREDITS_SPENT = "pur5";
inline constexpr IntKey PURCHASE_HONOR_SPENT = "pur6";
// Separate from PURCHASE_ITEM_DATA, so a record can tell what was bought from what was added.
inline constexpr ObjectKey PURCHASE_ITEMS_ADDED = "pur7";
inline constexpr ObjectsKey PURCHASES = "pur8";
inline constexpr IntKey PURCHASE_LIMIT = "pur9";

}  // namespace ServerConstants
