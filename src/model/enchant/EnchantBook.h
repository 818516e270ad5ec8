// All enchants, and the bonuses that they draw from.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"
#include "model/rarity/RarityModifierRef.h"

class EnchantRef : public ItemRef {
public:
    EnchantRef(int id, const XMLReader& row) : ItemRef(ITEM_TYPE_ENCHANT, id, row) {}
};

class EnchantBook : public Book<EnchantRef, BY_ID, "enchants/enchant"> {
public:
    static void init(const XMLReader& document);

    // Without those that do not exist.
    static std::vector<Ref<RarityModifierRef>> lookupModifiers(const std::vector<int>& ids);
};
