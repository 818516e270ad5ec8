// What all mounts of a rarity have in common: their ranks, the strength of each, and their bonuses.
#pragma once

#include "model/game/GameModifier.h"
#include "model/rarity/RarityRef.h"

class CraftUpgradeRef;

// The total stats of a mount for a character of the given tier.
struct MountRarityRankTierRef {
    explicit MountRarityRankTierRef(const XMLReader& tier) : id(tier["id"].integer()), stats(tier["stats"].integer()) {}

    int id;
    int stats;
};

struct MountRarityRankRef {
    explicit MountRarityRankRef(const XMLReader& rank)
        : id(rank["id"].integer()),
          upgrade(rank["upgrade"].text()),
          tiers(rank.groupedList<MountRarityRankTierRef>("tiers/tier")) {}

    int id;
    // The link of what the next rank costs.
    std::string upgrade;
    std::vector<MountRarityRankTierRef> tiers;

    // 0 for a tier that it does not have.
    int getStats(int tier) const;
    Ref<CraftUpgradeRef> upgradeRef() const;
};

class MountRarityRef : public Object {
public:
    MountRarityRef(int id, const XMLReader& row);

    const int id;
    const std::string link;
    const Ref<RarityRef> rarityRef;
    // The number of bonuses that such a mount rolls.
    const int modsMin, modsMax;
    const std::vector<MountRarityRankRef> ranks;
    const GameModifiers modifiers;

    bool complete() const { return rarityRef != nullptr; }

    // Null for a rank that it does not have.
    const MountRarityRankRef* getRankRef(int rank) const;
    int getStats(int rank, int tier) const;
    int rankMax() const;
};
