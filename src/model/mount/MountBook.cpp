#include "model/mount/MountBook.h"

namespace {

Table<MountRarityRef, BY_POSITION> rarities;
Table<MountModifierRef, BY_ID> modifiers;

}  // namespace

void MountBook::init(const XMLReader& document) {
    rarities.read(document.children("rarities/rarity"));
    modifiers.read(document.children("modifiers/modifier"));
    Book::init(document);
}

Ref<MountRarityRef> MountBook::lookupRarity(std::string_view link) {
    return rarities.lookup(link);
}

Ref<MountModifierRef> MountBook::lookupModifier(int id) {
    return modifiers.lookup(id);
}

std::vector<Ref<MountModifierRef>> MountBook::lookupModifiers(const std::vector<int>& ids) {
    std::vector<Ref<MountModifierRef>> found;
    for (int id : ids)
        if (Ref<MountModifierRef> modifier = lookupModifier(id))
            found.push_back(modifier);
    return found;
}

std::vector<Ref<MountModifierRef>> MountBook::getRarityModifiers(const RarityRef& rarity) {
    return modifiers.all([&rarity](const MountModifierRef& modifier) { return modifier.rarityRef == &rarity; });
}
