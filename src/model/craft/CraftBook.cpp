/*
 * Holds the price rows for upgrades, reforges and rerolls together with the trade recipes, and
 * finds the one that fits an item. init fills all four tables from one document and must run
 * before the lookups. Price searches take the first row that matches, so the order of overlapping
 * rows matters.
 */
#include "model/craft/CraftBook.h"

#include <algorithm>

Table<CraftUpgradeRef, BY_POSITION> CraftBook::_upgrades;
Table<CraftReforgeRef, BY_POSITION> CraftBook::_reforges;
Table<CraftRerollRef, BY_POSITION> CraftBook::_rerolls;
Table<CraftTradeRef, BY_POSITION> CraftBook::_trades;

void CraftBook::init(const XMLReader& document) {
    _upgrades.read(document.children("upgrades/upgrade"));
    _reforges.read(document.children("reforges/reforge"));
    _rerolls.read(document.children("rerolls/reroll"));
    _trades.read(document.children("trades/trade"));
}

// Rows without a link cannot be told apart by it, so an empty link is searched for by condition
// instead of by lookup.
Ref<CraftUpgradeRef> CraftBook::lookupUpgradeLink(std::string_view link) {
    return link.empty() ? _upgrades.first([](const CraftUpgradeRef& upgrade) { return upgrade.link.empty(); })
                        : _upgrades.lookup(link);
}

// A price that the item itself lists for this target comes first, matched by object identity.
// Otherwise the target plays no part: an item of rank 3 takes the first row of its rarity whose
// rank is 3 or negative.
Ref<CraftReforgeRef> CraftBook::getItemReforgeRef(const ItemRef& item, const ItemRef& target) {
    for (const ItemReforgeRef& reforge : item.reforges)
        if (reforge.itemRef() == &target)
            return reforge.reforgeRef();
    return _reforges.first([&item](const CraftReforgeRef& reforge) {
        return (reforge.rank < 0 || reforge.rank == item.rank()) && reforge.rarityRef == item.rarityRef();
    });
}

// The fallback compares rarity alone and ignores the row's item type.
Ref<CraftRerollRef> CraftBook::getItemRerollRef(const ItemRef& item) {
    const auto sameRarity = [&item](const CraftRerollRef& reroll) { return reroll.rarityRef == item.rarityRef(); };
    const Ref<CraftRerollRef> exact = _rerolls.first(
        [&](const CraftRerollRef& reroll) { return reroll.itemType == item.itemType && sameRarity(reroll); });
    return exact ? exact : _rerolls.first(sameRarity);
}

// Openness is tested at each call, because it depends on the player's progress; a kept list can go
// out of date.
std::vector<Ref<CraftTradeRef>> CraftBook::getTradeRefs() {
    return _trades.all([](const CraftTradeRef& trade) { return trade.isOpen(); });
}

std::vector<Ref<CraftTradeRef>> CraftBook::getTradeRefsByType(int type) {
    return _trades.all([type](const CraftTradeRef& trade) { return trade.type == type && trade.isOpen(); });
}

// Finds the recipes that use the item as an ingredient, not those that produce it.
std::vector<Ref<CraftTradeRef>> CraftBook::getItemTradeRefs(const ItemRef& item) {
    return _trades.all([&item](const CraftTradeRef& trade) {
        const auto takes = [&item](const ItemData& required) { return required.itemRef == &item; };
        return std::ranges::any_of(trade.tradeRef.requiredItems, takes) && trade.isOpen();
    });
}
