/*
 * Reads a row of odds into its link and its pairs of percentage and rarity. The rarities are
 * looked up during construction, so RarityBook has to be filled first.
 */
#include "model/probability/ProbabilityRef.h"

#include "model/rarity/RarityBook.h"

namespace {

std::vector<ProbabilityRarityRef> knownRarities(const XMLReader& row) {
    auto rarities = row.list<ProbabilityRarityRef>("rarity");
    // Pairs whose link finds no rarity are dropped, so users of the list need no null check.
    std::erase_if(rarities, [](const ProbabilityRarityRef& pair) { return !pair.rarityRef; });
    return rarities;
}

}  // namespace

ProbabilityRarityRef::ProbabilityRarityRef(const XMLReader& rarity)
    : perc(rarity["perc"].real()),
      rarityRef(RarityBook::lookup(rarity["link"].written)) {}

ProbabilityRef::ProbabilityRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      link(row["link"].link()),
      rarities(knownRarities(row)) {}
