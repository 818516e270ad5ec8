// What improvements of items cost, and the recipes for trading items.
#pragma once

#include "model/book/Table.h"
#include "model/craft/CraftRef.h"
#include "model/craft/CraftTradeRef.h"

class CraftBook {
public:
    static void init(const XMLReader& document);

    // The empty link finds the first row without one.
    static Ref<CraftUpgradeRef> lookupUpgradeLink(std::string_view link);
    static Ref<CraftReforgeRef> lookupReforgeLink(std::string_view link) { return _reforges.lookup(link); }
    // What it costs to turn an item into another. Null when the price is not known.
    static Ref<CraftReforgeRef> getItemReforgeRef(const ItemRef& item, const ItemRef& target);
    // The price for the item's type and rarity, or else for its rarity.
    static Ref<CraftRerollRef> getItemRerollRef(const ItemRef& item);

    // Return the recipes that the player is shown.
    static std::vector<Ref<CraftTradeRef>> getTradeRefs();
    static std::vector<Ref<CraftTradeRef>> getTradeRefsByType(int type);
    static std::vector<Ref<CraftTradeRef>> getItemTradeRefs(const ItemRef& item);

private:
    static Table<CraftUpgradeRef, BY_POSITION> _upgrades;
    static Table<CraftReforgeRef, BY_POSITION> _reforges;
    static Table<CraftRerollRef, BY_POSITION> _rerolls;
    static Table<CraftTradeRef, BY_POSITION> _trades;
};
