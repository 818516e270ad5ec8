#include "ui/item/ItemFilter.h"

#include "model/equipment/EquipmentRef.h"
#include "model/language/TextKey.h"

void ItemFilter::addEquipment(std::vector<ItemFilter>& filters) {
    filters.push_back({ItemRef::ITEM_TYPE_EQUIPMENT});
    for (int kind = 1; kind <= EquipmentRef::EQUIPMENT_TYPE_COUNT; ++kind)
        filters.push_back({ItemRef::ITEM_TYPE_EQUIPMENT, kind});
}

std::vector<DropdownObject> ItemFilter::toOptions(const std::vector<ItemFilter>& filters) {
    std::vector<DropdownObject> options;
    for (const auto& [itemType, subtype] : filters)
        options.push_back({itemType ? ItemRef::getItemNamePlural(itemType, subtype) : "ui_all_items"_text()});
    return options;
}

bool ItemFilter::matches(const ItemRef& item) const {
    return itemType == 0 || (item.itemType == itemType && item.matchesSubtype(subtype));
}
