// All consumables.
#pragma once

#include "model/book/Book.h"
#include "model/consumable/ConsumableRef.h"

// Finds consumables by their type among the rows that Book keeps by id. The types are the numbers
// of ConsumableRef::ConsumableType, and type 0 stands for rows whose type word is unknown.
class ConsumableBook : public Book<ConsumableRef, BY_ID, "consumable"> {
public:
    static Ref<ConsumableRef> getFirstConsumableByType(int type) {
        return _rows.first([type](const ConsumableRef& consumable) { return consumable.consumableType == type; });
    }
    static std::vector<Ref<ConsumableRef>> getConsumablesByType(int type) {
        return _rows.all([type](const ConsumableRef& consumable) { return consumable.consumableType == type; });
    }
    // In the order of the types.
    static std::vector<Ref<ConsumableRef>> getConsumablesByTypes(const std::vector<int>& types);
};
