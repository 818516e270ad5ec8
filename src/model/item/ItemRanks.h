// Which items are upgrades of others, and their ranks. Computed from the XML elements before any row is built.
#pragma once

#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "model/xml/XMLReader.h"

struct ItemRank {
    // The rank in its upgrade chain, from 0, and the highest rank of that chain.
    int rank = 0, ranks = 0;
    // From which item of the type it borrows its looks; 0 for none.
    int sourceID = 0;
};

class ItemRanks {
public:
    static ItemRank of(int itemType, int id);

    void add(const XMLReader& item);
    // Once all items of the type are added.
    void install(int itemType);

private:
    int countRanks(int id) const;
    void setUpgrades(int id, int ranks, int rank, int baseRow);
    void endCircles();

    // By ids.
    std::unordered_map<int, std::vector<int>> _upgrades;
    std::unordered_set<int> _upgraded;
    // In the order of the document.
    std::vector<int> _sources;
    // The order in the document of the items that have upgrades or name a source.
    std::unordered_map<int, int> _rows;
    std::unordered_map<int, ItemRank> _ranks;
};
