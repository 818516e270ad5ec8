#include "model/enchant/EnchantBook.h"

namespace {

Table<RarityModifierRef, BY_ID> modifiers;

}  // namespace

void EnchantBook::init(const XMLReader& document) {
    modifiers.read(document.children("modifiers/modifier"));
    Book::init(document);
}

std::vector<Ref<RarityModifierRef>> EnchantBook::lookupModifiers(const std::vector<int>& ids) {
    return modifiers.lookupAll(ids);
}
