// A currency. Each has a fixed id.
#pragma once

#include "model/item/ItemRef.h"

class CurrencyRef : public ItemRef {
public:
    enum Currency : int {
        CURRENCY_GOLD = 1,
        CURRENCY_CREDITS,
        CURRENCY_EXP,
        CURRENCY_ENERGY,
        CURRENCY_TICKETS,
        CURRENCY_POINTS,
        CURRENCY_HONOR,
        CURRENCY_SHARDS,
        CURRENCY_TOKENS,
        CURRENCY_BADGES,
        CURRENCY_GUILD_POINTS
    };

    CurrencyRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_CURRENCY, id, row) {}

    // Return "???" for an unknown currency.
    static std::string getCurrencyName(int id);
    static std::string getCurrencyDesc(int id);
};
