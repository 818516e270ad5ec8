/*
 * Fills the tables of subtypes, pieces and sets from one document, in an order that matters, and
 * notes for each piece which set names it. Pieces don't store their set; getSet() finds it through
 * that note.
 */
#include "model/equipment/EquipmentBook.h"

#include "model/equipment/EquipmentSetRef.h"
#include "model/item/ItemRanks.h"

namespace {

Table<EquipmentSubtypeRef, BY_POSITION> subtypes;
Table<EquipmentSetRef, BY_ID> sets;
// The set of each piece that belongs to one, by their ids.
std::unordered_map<int, int> setOfPiece;

}  // namespace

void EquipmentBook::init(const XMLReader& document) {
    // Must come before the pieces, whose constructor resolves subtype links and drops those it
    // can't find.
    subtypes.read(document.children("subtype"));
    ItemRanks ranks;
    _rows.read(document.children("equipment"), [&ranks](const XMLReader& piece) { ranks.add(piece); });
    // Installed only after every row has been added.
    ranks.install(ItemRef::ITEM_TYPE_EQUIPMENT);
    // Without this, a second init() would keep entries from the former document.
    setOfPiece.clear();
    sets.read(document.children("equipmentset"), [](const XMLReader& set) {
        for (const XMLReader& piece : set.children("equipment"))
            setOfPiece[piece["id"].integer()] = set["id"].integer();
    });
}

// Searches the table one by one; the first match wins.
Ref<EquipmentSubtypeRef> EquipmentBook::lookupSubtypeLink(std::string_view link) {
    return subtypes.first([link](const EquipmentSubtypeRef& subtype) { return subtype.link == link; });
}

std::vector<Ref<EquipmentSubtypeRef>> EquipmentBook::lookupSubtypeLinks(const std::vector<std::string>& links) {
    std::vector<Ref<EquipmentSubtypeRef>> found;
    for (const std::string& link : links)
        if (Ref<EquipmentSubtypeRef> subtype = lookupSubtypeLink(link))
            found.push_back(subtype);
    return found;
}

// Goes from piece id to set id to set, and gives null if the piece is in no set.
Ref<EquipmentSetRef> EquipmentBook::getSet(const EquipmentRef& piece) {
    const auto found = setOfPiece.find(piece.id);
    return found == setOfPiece.end() ? nullptr : sets.lookup(found->second);
}
