/*
 * Keeps the mounts together with two further tables from the same document, their rarities and the
 * bonuses they can roll.
 */
#include "model/mount/MountBook.h"

namespace {

Table<MountRarityRef, BY_POSITION> rarities;
Table<RarityModifierRef, BY_ID> modifiers;

}  // namespace

void MountBook::init(const XMLReader& document) {
    // The rarities must be read before Book::init(), since the constructor of MountRef looks its
    // rarity up and would otherwise find none.
    rarities.read(document.children("rarities/rarity"));
    modifiers.read(document.children("modifiers/modifier"));
    Book::init(document);
}

Ref<MountRarityRef> MountBook::lookupRarity(std::string_view link) {
    return rarities.lookup(link);
}

std::vector<Ref<RarityModifierRef>> MountBook::lookupModifiers(const std::vector<int>& ids) {
    return modifiers.lookupAll(ids);
}

std::vector<Ref<RarityModifierRef>> MountBook::getRarityModifiers(const RarityRef& rarity) {
    return modifiers.all([&rarity](const RarityModifierRef& modifier) { return modifier.rarityRef == &rarity; });
}
