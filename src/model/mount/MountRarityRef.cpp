/*
 * Finds the strength of a mount and the cost of its next rank by searching short lists by id,
 * first for the rank and then for the tier within it. A gap gives 0 stats or a null pointer.
 */
#include "model/mount/MountRarityRef.h"

#include <algorithm>

#include "model/craft/CraftBook.h"
#include "model/rarity/RarityBook.h"

int MountRarityRankRef::getStats(int tier) const {
    const auto found = std::ranges::find(tiers, tier, &MountRarityRankTierRef::id);
    return found == tiers.end() ? 0 : found->stats;
}

Ref<CraftUpgradeRef> MountRarityRankRef::upgradeRef() const {
    // Looked up on each call, so the craft book need not be loaded when the ranks are read.
    return CraftBook::lookupUpgradeLink(upgrade);
}

// `link` is declared before `rarityRef`, whose lookup reads it, and the two must keep that order.
MountRarityRef::MountRarityRef(int id, const XMLReader& row)
    : id(id),
      link(row["link"].text()),
      rarityRef(RarityBook::lookup(link)),
      modsMin(row["modsMin"].integer()),
      modsMax(row["modsMax"].integer()),
      ranks(row.groupedList<MountRarityRankRef>("ranks/rank")),
      modifiers(GameModifier::parseXML(row)) {}

const MountRarityRankRef* MountRarityRef::getRankRef(int rank) const {
    const auto found = std::ranges::find(ranks, rank, &MountRarityRankRef::id);
    return found == ranks.end() ? nullptr : &*found;
}

int MountRarityRef::getStats(int rank, int tier) const {
    const MountRarityRankRef* found = getRankRef(rank);
    return found ? found->getStats(tier) : 0;
}

int MountRarityRef::rankMax() const {
    // The highest id counts, not the number of ranks: 1, 2 and 5 give 5, and an empty list gives
    // 0.
    int highest = 0;
    for (const MountRarityRankRef& rank : ranks)
        highest = std::max(highest, rank.id);
    return highest;
}
