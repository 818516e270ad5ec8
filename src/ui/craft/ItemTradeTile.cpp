/*
 * Lists open trades and carries one out when its tile is confirmed. craft() sends the trade's ID,
 * and applyTrade() then books the reply: it adds the result, removes the costs, reports the
 * transaction and shows what was gained. The costs come from the trade's own reference, not from
 * the reply.
 */
#include "ui/craft/ItemTradeTile.h"

#include "dalcs/MerchantDALC.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "ui/craft/CraftActions.h"
#include "ui/dialog/Ask.h"
#include "ui/item/ItemOpeners.h"

namespace {

// Adds only gold and credits to the spending totals: a cost of 500 gold raises GOLD_SPENT by 500,
// while materials and other currencies are passed over.
void countSpentCurrencies(const ItemDatas& costs) {
    for (const auto& [item, qty] : costs) {
        if (!item || item->itemType != ItemRef::ITEM_TYPE_CURRENCY)
            continue;
        if (item->id == CurrencyRef::CURRENCY_GOLD)
            myAnalytics().adjustValue(Analytics::GOLD_SPENT, qty);
        else if (item->id == CurrencyRef::CURRENCY_CREDITS)
            myAnalytics().adjustValue(Analytics::CREDITS_SPENT, qty);
    }
}

void applyTrade(const ItemDatas& costs, const Message& reply) {
    const ItemData result(reply);
    me().addItems({result});
    me().removeItems(costs);
    deductFromItemList(costs);
    me().checkTimerChanges(reply);
    FernwickAnalytics::checkEconomyTransaction({ECONOMY_TYPE_CRAFT_TRADE, ECONOMY_CONTEXT_CRAFT, CURRENCY_TYPE_EARNED},
                                               reply, costs, {result});
    countSpentCurrencies(costs);
    // The costs are already booked by now, so a reply without an item only skips the display.
    if (result.itemRef)
        showItem(result, {.added = true});
}

}  // namespace

void ItemTradeTile::fillList(ListView& list, std::vector<Ref<CraftTradeRef>> trades) {
    // Whether a trade is open is checked only here. Later updates refresh the rows but do not drop
    // a trade that has closed since.
    std::erase_if(trades, [](const Ref<CraftTradeRef>& trade) { return !trade->isOpen(); });
    list.setRows(trades, [](const Ref<CraftTradeRef>& trade) { return make<ItemTradeTile>(trade); });
    followBag(&list, [&list] { updateAll(list); });
}

ItemTradeTile::ItemTradeTile(const Ref<CraftTradeRef>& trade)
    : RecipeTile(trade->tradeRef.resultItem, trade->tradeRef.requiredItems, lang::UI_TRADE(), SHADE),
      _trade(trade) {}

std::string ItemTradeTile::question() const {
    return lang::UI_TRADE_CONFIRM();
}

void ItemTradeTile::craft() {
    // The callback holds its own reference to the trade and does not use the tile, so it can still
    // read the costs if the row is gone.
    ask(*this, MerchantDALC::doItemTrade(_trade->id),
        {.apply = [trade = _trade](const Message& reply) { applyTrade(trade->tradeRef.requiredItems, reply); }});
}
