// The published odds of a loot box: a percentage for each rarity. They need not add up to 100.
#pragma once

#include "model/rarity/RarityRef.h"

struct ProbabilityRarityRef {
    explicit ProbabilityRarityRef(const XMLReader& rarity);

    double perc;
    Ref<RarityRef> rarityRef;
};

class ProbabilityRef : public BaseRef {
public:
    ProbabilityRef(int id, const XMLReader& row);

    const std::string link;
    const std::vector<ProbabilityRarityRef> rarities;
};
