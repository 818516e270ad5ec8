/*
 * Builds the choices of an item filter and tests items against the chosen one.
 */
#include "ui/item/ItemFilter.h"

#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"

void ItemFilter::addEquipment(std::vector<ItemFilter>& filters) {
    filters.push_back({ItemRef::ITEM_TYPE_EQUIPMENT});
    // Kinds are numbered from 1, so the count itself is the last valid kind and the loop includes
    // it.
    for (int kind = 1; kind <= EquipmentRef::EQUIPMENT_TYPE_COUNT; ++kind)
        filters.push_back({ItemRef::ITEM_TYPE_EQUIPMENT, kind});
}

std::vector<DropdownObject> ItemFilter::toOptions(const std::vector<ItemFilter>& filters) {
    return makeOptions(filters, [](const ItemFilter& filter) {
        return filter.itemType ? ItemRef::getItemNamePlural(filter.itemType, filter.subtype) : lang::UI_ALL_ITEMS();
    });
}

bool ItemFilter::matches(const ItemRef& item) const {
    // Type 0 passes every item before its subtype is looked at.
    return itemType == 0 || (item.itemType == itemType && item.matchesSubtype(subtype));
}
