/*
 * Passes each request for an item to the book of its type. BOOKS, built at compile time and
 * indexed by the type's number, holds two functions for each book: one finds an item, the other
 * tells how far the ids go. Listing items tries one id after the other through lookup, and
 * getAllItems does so for one type after the other.
 */
#include "model/item/ItemBook.h"

#include <algorithm>

#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/consumable/ConsumableBook.h"
#include "model/currency/CurrencyBook.h"
#include "model/enchant/EnchantBook.h"
#include "model/equipment/EquipmentBook.h"
#include "model/familiar/FamiliarBook.h"
#include "model/fish/FishBook.h"
#include "model/fusion/FusionBook.h"
#include "model/guild/GuildBook.h"
#include "model/material/MaterialBook.h"
#include "model/mount/MountBook.h"
#include "model/rune/RuneBook.h"
#include "model/service/ServiceBook.h"
#include "model/utility/Append.h"

namespace {

// One type's book.
struct TypeBook {
    // Called without a test for null, so each type from 1 up to ITEM_TYPE_COUNT needs its entry in
    // BOOKS.
    Ref<ItemRef> (*lookup)(int id) = nullptr;
    int (*size)() = nullptr;
};
// The lambda converts the Ref of the book's own item class to Ref<ItemRef>, which a plain pointer
// to Book::lookup could not do. It captures nothing, as otherwise it would not turn into a
// function pointer.
template <class Book>
constexpr TypeBook bookOf() {
    return {[](int id) -> Ref<ItemRef> { return Book::lookup(id); }, &Book::size};
}

// Entry 0 stays empty, because the types start at 1. A new item type has to be added here.
constexpr auto BOOKS = [] {
    std::array<TypeBook, ItemRef::ITEM_TYPE_COUNT> books{};
    books[ItemRef::ITEM_TYPE_EQUIPMENT] = bookOf<EquipmentBook>();
    books[ItemRef::ITEM_TYPE_MATERIAL] = bookOf<MaterialBook>();
    books[ItemRef::ITEM_TYPE_CURRENCY] = bookOf<CurrencyBook>();
    books[ItemRef::ITEM_TYPE_CONSUMABLE] = bookOf<ConsumableBook>();
    books[ItemRef::ITEM_TYPE_SERVICE] = bookOf<ServiceBook>();
    books[ItemRef::ITEM_TYPE_FAMILIAR] = bookOf<FamiliarBook>();
    books[ItemRef::ITEM_TYPE_FUSION] = bookOf<FusionBook>();
    books[ItemRef::ITEM_TYPE_MOUNT] = bookOf<MountBook>();
    books[ItemRef::ITEM_TYPE_RUNE] = bookOf<RuneBook>();
    books[ItemRef::ITEM_TYPE_GUILD] = bookOf<GuildBook>();
    books[ItemRef::ITEM_TYPE_ENCHANT] = bookOf<EnchantBook>();
    books[ItemRef::ITEM_TYPE_FISH] = bookOf<FishBook>();
    books[ItemRef::ITEM_TYPE_BAIT] = bookOf<BaitBook>();
    books[ItemRef::ITEM_TYPE_BOBBER] = bookOf<BobberBook>();
    return books;
}();

}  // namespace

Ref<ItemRef> ItemBook::lookup(int id, int type) {
    // Must be tested before BOOKS is indexed: 0 has no functions, and ITEM_TYPE_COUNT is already
    // past the end.
    const bool known = type > 0 && type < ItemRef::ITEM_TYPE_COUNT;
    return known ? BOOKS[type].lookup(id) : nullptr;
}

std::vector<Ref<ItemRef>> ItemBook::getItemsByType(int type, int minID, int maxID, int maxRank, int minTier) {
    std::vector<Ref<ItemRef>> items;
    // Size 0 for an unknown type keeps the loop from running at all.
    const int size = type > 0 && type < ItemRef::ITEM_TYPE_COUNT ? BOOKS[type].size() : 0;
    // The range is cut to the book's ids: from -5 to 2 tries 0, 1 and 2. As id stays below size,
    // ++id can't overflow even if maxID is the largest int. Ids without an item are skipped.
    for (int id = std::max(minID, 0); id < size && id <= maxID; ++id)
        if (const Ref<ItemRef> item = lookup(id, type);
            item && (type != ItemRef::ITEM_TYPE_EQUIPMENT || (item->rank() <= maxRank && item->tier() >= minTier)))
            items.push_back(item);
    return items;
}

std::vector<Ref<ItemRef>> ItemBook::getAllItems() {
    std::vector<Ref<ItemRef>> items;
    // MOST as the highest rank lets the upgrades of equipment in, which the default of 0 leaves
    // out.
    for (int type = 1; type < ItemRef::ITEM_TYPE_COUNT; ++type)
        Util::append(items, getItemsByType(type, 0, MOST, MOST));
    return items;
}
