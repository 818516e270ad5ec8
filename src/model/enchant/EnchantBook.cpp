/*
 * Keeps the slot and bonus tables in file-wide storage, fills them from the same document as the
 * enchants, and answers lookups by id from them.
 */
#include "model/enchant/EnchantBook.h"

namespace {

Table<RarityModifierRef, BY_ID> modifiers;
Table<EnchantSlotRef, BY_ID> slotRows;

}  // namespace

void EnchantBook::init(const XMLReader& document) {
    slotRows.read(document.children("slots/slot"));
    modifiers.read(document.children("modifiers/modifier"));
    Book::init(document);
}

std::vector<Ref<RarityModifierRef>> EnchantBook::lookupModifiers(const std::vector<int>& ids) {
    return modifiers.lookupAll(ids);
}

Ref<EnchantSlotRef> EnchantBook::lookupSlot(int id) {
    return slotRows.lookup(id);
}
