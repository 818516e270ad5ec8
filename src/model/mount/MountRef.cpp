#include "model/mount/MountRef.h"

#include "model/ability/AbilityBook.h"
#include "model/mount/MountBook.h"
#include "model/rarity/RarityBook.h"

namespace {

std::optional<MountStats> fixedStats(const XMLReader& row) {
    if (row["power"].exists() && row["stamina"].exists() && row["agility"].exists())
        return MountStats(row["power"].real(), row["stamina"].real(), row["agility"].real());
    return std::nullopt;
}

}  // namespace

MountModifierRef::MountModifierRef(int id, const XMLReader& row)
    : id(id),
      rarityRef(RarityBook::lookup(row["rarity"].written)),
      modifiers(GameModifier::parseXML(row)) {}

MountRef::MountRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_MOUNT, id, row),
      asset(row["asset"].text()),
      mountRarityRef(MountBook::lookupRarity(row["rarity"].written)),
      rerollable(row["rerollable"].flag(true)),
      stats(fixedStats(row)),
      abilities(AbilityBook::lookupAbilities(row["abilities"].text())),
      baseModifiers(GameModifier::parseXML(row)) {}

std::vector<Ref<MountModifierRef>> MountRef::modifiers() const {
    return MountBook::getRarityModifiers(*mountRarityRef->rarityRef);
}

GameModifiers MountRef::getGameModifiers() const {
    GameModifiers all = mountRarityRef->modifiers;
    all.insert(all.end(), baseModifiers.begin(), baseModifiers.end());
    return all;
}
