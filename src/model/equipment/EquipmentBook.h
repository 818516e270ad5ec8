// Everything that a character can wear, the subtypes of it, and the sets that it makes.
#pragma once

#include "model/book/Book.h"
#include "model/equipment/EquipmentRef.h"

class EquipmentBook : public Book<EquipmentRef, BY_ID, "equipment"> {
public:
    static void init(const XMLReader& document);

    // Links are compared exactly.
    static Ref<EquipmentSubtypeRef> lookupSubtypeLink(std::string_view link);
    // Skips unknown subtypes.
    static std::vector<Ref<EquipmentSubtypeRef>> lookupSubtypeLinks(const std::vector<std::string>& links);

    // The set that names the piece; the last, if several do.
    static Ref<EquipmentSetRef> getSet(const EquipmentRef& piece);
};
