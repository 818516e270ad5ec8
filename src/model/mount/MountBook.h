// All mounts, the rules of their rarities, and the bonuses that they draw from.
#pragma once

#include "model/book/Book.h"
#include "model/mount/MountRef.h"

class MountBook : public Book<MountRef, BY_ID, "mounts/mount"> {
public:
    static void init(const XMLReader& document);

    static Ref<MountRarityRef> lookupRarity(std::string_view link);
    // Skips unknown ids.
    static std::vector<Ref<RarityModifierRef>> lookupModifiers(const std::vector<int>& ids);
    static std::vector<Ref<RarityModifierRef>> getRarityModifiers(const RarityRef& rarity);
};
