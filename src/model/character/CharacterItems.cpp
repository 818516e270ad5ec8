// The character's inventory, and the queries on it.

#include <algorithm>

#include "model/character/Character.h"
#include "model/character/Counter.h"
#include "model/character/Inventory.h"
#include "model/consumable/ConsumableModifierData.h"
#include "model/currency/CurrencyRef.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarBook.h"
#include "model/rune/Runes.h"
#include "model/service/ServiceBook.h"
#include "model/utility/Saturated.h"
#include "model/zone/Zones.h"
#include "server/CharacterConstants.h"

namespace {

// Currencies that are plain values.
constexpr struct {
    int currencyID;
    // Pointers to member functions let one loop serve each purse, and changes go through the
    // character's own setter.
    const int& (Character::*get)() const;
    void (Character::*set)(int);
} PURSES[] = {
    {CurrencyRef::CURRENCY_GOLD, &Character::gold, &Character::setGold},
    {CurrencyRef::CURRENCY_CREDITS, &Character::credits, &Character::setCredits},
    {CurrencyRef::CURRENCY_POINTS, &Character::points, &Character::setPoints},
};

}  // namespace

// Null if none of the five counters holds this currency, so the result must be checked before use.
Ref<Counter> Character::getCounter(int currencyID) const {
    for (const Ref<Counter>& counter : {energy, tickets, shards, tokens, badges})
        if (counter->currencyID == currencyID)
            return counter;
    return nullptr;
}

// Tries the purses, then the counters, then the experience, and stops at the first match; for any
// other currency nothing changes. A negative quantity subtracts, which is how removeItems() uses
// it.
void Character::addCurrency(int currencyID, int quantity) {
    // The sum is made as a double because two ints could overflow: 2,000,000,000 + 2,000,000,000
    // is beyond an int, but exact in a double, and saturated() gets the true sum.
    for (const auto& purse : PURSES)
        if (purse.currencyID == currencyID)
            return (this->*purse.set)(Util::saturated(double((this->*purse.get)()) + quantity));
    if (const Ref<Counter> counter = getCounter(currencyID))
        counter->setValue(Util::saturated(double(counter->value()) + quantity));
    else if (currencyID == CurrencyRef::CURRENCY_EXP)
        setExp(exp() + quantity);
    // The others belong to guilds.
}

int Character::getItemQty(const ItemRef& item) const {
    if (item.itemType == ItemRef::ITEM_TYPE_CURRENCY) {
        // A currency found in neither the purses nor the counters falls through to the inventory's
        // answer.
        for (const auto& purse : PURSES)
            if (purse.currencyID == item.id)
                return (this->*purse.get)();
        if (const Ref<Counter> counter = getCounter(item.id))
            return counter->value();
    }
    return inventory->getItemQty(item);
}

int Character::getItemTypeQty(int itemType) const {
    return inventory->getItemTypeQty(itemType);
}

bool Character::hasOwnedItem(const ItemRef& item) const {
    return inventory->hasOwnedItem(item);
}

bool Character::getItemLocked(const ItemRef& item) const {
    // Compares addresses, so the argument must be the very object in the list; another ItemRef
    // with the same type and id does not count.
    return std::ranges::count(lockedItems(), &item, &Ref<ItemRef>::get) > 0;
}

void Character::addItems(const ItemDatas& items) {
    for (const ItemData& added : items) {
        // Entries without an item are passed over before their type is read, and guild items
        // because they do not go to the character.
        if (!added.itemRef || added.itemRef->itemType == ItemRef::ITEM_TYPE_GUILD)
            continue;
        if (added.itemRef->itemType == ItemRef::ITEM_TYPE_CURRENCY)
            addCurrency(added.itemRef->id, added.qty);
        else
            inventory->addItem(added);
    }
    // Sent after the loop, so listeners find the whole list applied. It is sent even if each entry
    // was skipped; only an empty list sends nothing.
    if (!items.empty())
        dispatchEvent(CharacterEvent::INVENTORY_CHANGE);
}

void Character::removeItems(const ItemDatas& items) {
    for (const ItemData& removed : items) {
        if (!removed.itemRef || removed.itemRef->itemType == ItemRef::ITEM_TYPE_GUILD)
            continue;
        // Negated as a double, since the lowest int, -2,147,483,648, has no positive counterpart.
        if (removed.itemRef->itemType == ItemRef::ITEM_TYPE_CURRENCY)
            addCurrency(removed.itemRef->id, Util::saturated(-double(removed.qty)));
        else
            inventory->removeItem(removed);
    }
    if (!items.empty())
        dispatchEvent(CharacterEvent::INVENTORY_CHANGE);
}

void Character::updateInventoryItems(const ItemDatas& items) {
    // Entries go straight to the inventory whatever their type, so unlike in addItems() a currency
    // does not reach its purse or counter here.
    for (const ItemData& changed : items)
        if (changed.itemRef)
            inventory->setItemQty(changed);
    if (!items.empty())
        dispatchEvent(CharacterEvent::INVENTORY_CHANGE);
}

Ref<EquipmentRef> Character::getUpgradeEquipment() const {
    for (int slot = 0; slot < Equipment::SLOTS; ++slot) {
        const Ref<EquipmentRef> worn = equipment->getEquipmentSlot(slot);
        // The search ends at the first better piece, which need not be the best: with a total of
        // 50 worn and 60 and 90 in stock, in that order, the 60 is returned. For an empty slot any
        // piece of its type will do.
        for (const ItemData& stack :
             inventory->getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT, Equipment::getSlotEquipmentType(slot)))
            if (const auto piece = boost::static_pointer_cast<EquipmentRef>(stack.itemRef);
                !worn || piece->total() > worn->total())
                return piece;
    }
    return nullptr;
}

ItemDatas Character::getAvailableRunes(int slot) const {
    ItemDatas available = inventory->getItemsByType(ItemRef::ITEM_TYPE_RUNE, Runes::getSlotType(slot));
    // Works on the local list, so the runes dropped here stay in the inventory.
    std::erase_if(available, [&](const ItemData& stack) {
        return runes()->hasSlotMemory(static_cast<const RuneRef&>(*stack.itemRef), slot);
    });
    return available;
}

int Character::getFamiliarCount() const {
    // Counts stacks, not copies: a stack of three adds 1. The cast relies on the type that
    // getItemsByType() was asked for.
    return int(std::ranges::count_if(inventory->getItemsByType(ItemRef::ITEM_TYPE_FAMILIAR), [](const ItemData& stack) {
        return static_cast<const FamiliarRef&>(*stack.itemRef).obtainable;
    }));
}

std::vector<Ref<ConsumableModifierData>> Character::getConsumableModifiersWithMatchingModifiers(
    const GameModifiers& modifiers) const {
    std::vector<Ref<ConsumableModifierData>> matching;
    std::ranges::copy_if(consumableModifiers(), std::back_inserter(matching), [&](const auto& effect) {
        // Compares only types, not amounts: an effect with types 3 and 7 matches a request for 7
        // and 9. It is listed once however many types it shares, and an empty request matches
        // nothing.
        return std::ranges::find_first_of(effect->consumableRef->modifiers, modifiers, {}, &GameModifier::type,
                                          &GameModifier::type) != effect->consumableRef->modifiers.end();
    });
    return matching;
}

bool Character::getForceCharacterCustomize() const {
    const Ref<ServiceRef> service = ServiceBook::getFirstServiceByType(ServiceRef::SERVICE_TYPE_CUSTOMIZE);
    // Either reason is enough. A missing name counts only once getFirstNodeCompleted() holds,
    // while an owned customize service counts for a named character too.
    return (name().empty() && zones->getFirstNodeCompleted()) || (service && getItemQty(*service) > 0);
}

void Character::applyItemChanges(const Message& reply) {
    // The reply is parsed into a temporary Equipment and only its slots are handed over, because
    // screens listen to the existing object. An empty value leaves the worn pieces alone.
    if (!reply.get(ServerConstants::CHARACTER_EQUIPMENT).empty())
        equipment->setEquipmentSlots(make<Equipment>(reply)->equipmentSlots());
    // Adding comes first, so an item in both lists is there to be taken: from 0, adding 3 and
    // removing 2 leaves 1. Each list that is not empty sends its own INVENTORY_CHANGE.
    if (reply.has(ServerConstants::ITEM_ADDED))
        addItems(ItemData::listFromMessage(reply.get(ServerConstants::ITEM_ADDED)));
    if (reply.has(ServerConstants::ITEM_REMOVED))
        removeItems(ItemData::listFromMessage(reply.get(ServerConstants::ITEM_REMOVED)));
}
