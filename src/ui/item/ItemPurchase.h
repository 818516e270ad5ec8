// Buying an item for gold, credits or honor: the question, the request and its reply.
//
//   confirmItemPurchase(item, {.context = ECONOMY_CONTEXT_SHOP, .qty = 3});
//
// DialogManager::DISPATCHER() sends DialogEvent::PURCHASE_COMPLETE after each success of doItemPurchase().
#pragma once

#include <functional>
#include <optional>

#include "model/item/ItemRef.h"

class DialogWindow;

struct Purchase {
    Ref<ItemRef> itemRef;
    int currencyID;
    // The price of the whole quantity.
    int currencyCost;
    int qty = 1;
    // An ECONOMY_CONTEXT for the analytics; empty for the current one.
    std::string context = {};

    bool operator==(const Purchase&) const = default;
};

struct PurchaseOptions {
    std::string context = {};
    int qty = 1;
    // Replaces the text of the question, which must name the price.
    std::function<std::string(const Purchase& price)> question = {};
    // Who asks. The question closes with it.
    Object* owner = nullptr;
    // Replaces doItemPurchase() as what Yes does. It ends with `owner`, which it needs.
    std::function<void(const Purchase&)> confirm = {};
    // The row that offers the item: a GuildShopRef makes the price honor.
    Ref<Object> data = {};
};

// Honor if `data` is a GuildShopRef, else credits if the item has such a price, else gold.
int getPriceCurrency(const ItemRef& item, const Ref<Object>& data = {});
// Prices a purchase. Empty for a quantity below 1, and for a price that no purse can hold.
std::optional<Purchase> priceItem(const Ref<ItemRef>& item, const PurchaseOptions& options = {});
// Asks again if the price has changed by the time of Yes. Returns the question; null if priceItem() refuses, after
// telling the player of a price that is too high.
DialogWindow* confirmItemPurchase(const Ref<ItemRef>& item, const PurchaseOptions& options = {});
// Buys without a question and shows the result.
void doItemPurchase(const Purchase& purchase);
// Tells the game analytics of a purchase, if it was paid in credits. Whoever replaces doItemPurchase() with a request
// of their own calls it after the success.
void reportCreditsPurchase(const Purchase& purchase);
// The currency tiles to keep above a window that shows an item's price: DialogOptions::currencies.
std::vector<int> getPriceTiles(const ItemRef& item, const Ref<Object>& data = {});
