/*
 * Keeps the stacks of owned items and answers questions about them by searching the list. Changes
 * go through find, which returns the stack to modify; its minimum quantity decides whether a
 * used-up stack counts. Stacks stay in the list at 0 or less, which the owned test relies on,
 * while the lists handed out leave them out.
 */
#include "model/character/Inventory.h"

#include <algorithm>
#include <limits>

#include "model/consumable/ConsumableRef.h"
#include "model/utility/Saturated.h"
#include "server/CharacterConstants.h"

namespace {

// As a minimum quantity it lets every stack pass, even one below 0.
constexpr int ANY = std::numeric_limits<int>::min();

template <class Test>
ItemDatas those(const ItemDatas& items, Test test) {
    ItemDatas found;
    std::ranges::copy_if(items, std::back_inserter(found),
                         [&](const ItemData& stack) { return stack.qty > 0 && test(*stack.itemRef); });
    return found;
}

bool isOf(const ItemRef& item, int itemType, int subtype) {
    return item.itemType == itemType && item.matchesSubtype(subtype);
}

}  // namespace

Inventory::Inventory(const Message& record) {
    // Entries whose item is null are dropped, because the searches dereference itemRef without a
    // check.
    for (const Message& entry : record.get(ServerConstants::CHARACTER_INVENTORY))
        if (ItemData stack(entry); stack.itemRef)
            _items.push_back(std::move(stack));
}

ItemData* Inventory::find(const ItemRef& item, int minQty) {
    // Compares addresses, so both sides must refer to the same ItemRef object.
    const auto found = std::ranges::find_if(
        _items, [&](const ItemData& stack) { return stack.itemRef == &item && stack.qty >= minQty; });
    return found == _items.end() ? nullptr : &*found;
}

const ItemData* Inventory::getItem(const ItemRef& item, int minQty) const {
    // The cast only lets both versions share one search; find itself changes nothing.
    return const_cast<Inventory*>(this)->find(item, minQty);
}

int Inventory::getItemQty(const ItemRef& item) const {
    const ItemData* stack = getItem(item);
    return stack ? stack->qty : 0;
}

bool Inventory::hasOwnedItem(const ItemRef& item) const {
    return getItem(item, ANY) != nullptr;
}

ItemDatas Inventory::getItemsByType(int itemType, int subtype) const {
    return those(_items, [=](const ItemRef& item) { return isOf(item, itemType, subtype); });
}

int Inventory::getItemTypeQty(int itemType, int subtype) const {
    // Stacks below 0 count as well: 5 and -2 give 3.
    double quantity = 0;
    for (const ItemData& stack : _items)
        quantity += isOf(*stack.itemRef, itemType, subtype) ? stack.qty : 0;
    return Util::saturated(quantity);
}

ItemDatas Inventory::getConsumablesByCurrencyID(int currencyID) const {
    return those(_items, [=](const ItemRef& item) {
        const auto* consumable = dynamic_cast<const ConsumableRef*>(&item);
        return consumable && consumable->currencyID == currencyID;
    });
}

ItemDatas Inventory::getReforgableItems() const {
    return those(_items, [](const ItemRef& item) { return item.getReforgeableItems().size() > 1; });
}

void Inventory::addItem(const ItemData& added) {
    if (ItemData* stack = find(*added.itemRef, ANY))
        stack->qty = Util::saturated(double(stack->qty) + added.qty);
    else
        _items.push_back(added);
}

void Inventory::removeItem(const ItemData& removed) {
    // Removing 3 from a stack of 1 leaves -2, and adding 5 later gives 3.
    if (ItemData* stack = find(*removed.itemRef, 1))
        stack->qty = Util::saturated(double(stack->qty) - removed.qty);
}

void Inventory::setItemQty(const ItemData& changed) {
    if (ItemData* stack = find(*changed.itemRef, ANY))
        stack->qty = changed.qty;
    else
        _items.push_back(changed);
}
