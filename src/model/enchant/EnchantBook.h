// The table of enchants and their bonus pools.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemRef.h"
#include "model/rarity/RarityModifierRef.h"

class EnchantRef : public ItemRef {
public:
    EnchantRef(int id, const XMLReader& row)
        : ItemRef(ITEM_TYPE_ENCHANT, id, row),
          statsMin(std::int64_t(row["stats"].integer()) - row["statSpread"].integer(1)),
          statsMax(std::int64_t(row["stats"].integer()) + row["statSpread"].integer(1)),
          modsMin(row["modsMin"].integer()),
          modsMax(row["modsMax"].integer()) {}

    // The total of stats and the number of bonuses that the server draws for it.
    const std::int64_t statsMin, statsMax;
    const int modsMin, modsMax;
};

class EnchantSlotRef : public Object {
public:
    EnchantSlotRef(int id, const XMLReader& row) : id(id), levelReq(row["levelReq"].integer()) {}

    const int id;
    // The character level that unlocks the slot.
    const int levelReq;
};

class EnchantBook : public Book<EnchantRef, BY_ID, "enchants/enchant"> {
public:
    static void init(const XMLReader& document);

    static Ref<EnchantSlotRef> lookupSlot(int id);
    // Skips unknown ids.
    static std::vector<Ref<RarityModifierRef>> lookupModifiers(const std::vector<int>& ids);
};
