/*
 * Works out which items of a type are upgrades of others, at which rank, and whose looks they
 * borrow. Each row goes through add(), which only collects links; install() then walks the chains
 * from the items that nothing upgrades into, cuts circles of sources and moves the result into the
 * table that of() reads. That table is shared by all types and replaced per type.
 */
#include "model/item/ItemRanks.h"

#include <ranges>

#include "runtime/platform/Log.h"

namespace {

// Bounds the length of an upgrade chain, in case the tables contain a cycle.
constexpr int MOST_RANKS = 100;

std::unordered_map<int, std::unordered_map<int, ItemRank>> types;

}  // namespace

ItemRank ItemRanks::of(int itemType, int id) {
    const auto& ranks = types[itemType];
    const auto found = ranks.find(id);
    return found == ranks.end() ? ItemRank() : found->second;
}

void ItemRanks::add(const XMLReader& item) {
    const int id = item["id"].integer();
    for (const XMLReader& upgrade : item.children("upgrade"))
        _upgraded.insert(_upgrades[id].emplace_back(upgrade["id"].integer()));
    if (_upgrades.contains(id))
        _sources.push_back(id);
    // Some rows name their source themselves.
    const int source = item["assetsSourceID"].integer();
    if (source > 0)
        _ranks[id].sourceID = source;
    // Numbers the rows from 0 in reading order; a repeated id keeps its first number.
    if (source > 0 || _upgrades.contains(id))
        _rows.try_emplace(id, int(_rows.size()));
}

void ItemRanks::install(int itemType) {
    // Where several ways lead to an item, the last one counts.
    for (int id : _sources | std::views::reverse)
        if (!_upgraded.contains(id))
            setUpgrades(id, _ranks[id].ranks = countRanks(id), 1, _rows[id]);
    endCircles();
    types[itemType] = std::move(_ranks);
}

// Follows only the first upgrade of each item, so side branches do not count: 1 to 2 to 3 gives 2.
int ItemRanks::countRanks(int id) const {
    int ranks = 0;
    for (auto found = _upgrades.find(id); found != _upgrades.end() && ranks < MOST_RANKS; ++ranks)
        found = _upgrades.find(found->second.front());
    return ranks;
}

void ItemRanks::setUpgrades(int id, int ranks, int rank, int baseRow) {
    const auto upgrades = _upgrades.find(id);
    if (upgrades == _upgrades.end() || rank > MOST_RANKS)
        return;
    for (int next : upgrades->second | std::views::reverse) {
        ItemRank& place = _ranks[next];
        // Rank 0 means not placed yet. The first arrival therefore wins, and the reversed loops
        // make that the last one in the document.
        if (place.rank > 0)
            continue;
        // A source of its own holds only for an upgrade that stands after its base.
        place = {rank, ranks, place.sourceID > 0 && _rows[next] > baseRow ? place.sourceID : id};
        setUpgrades(next, ranks, rank + 1, baseRow);
    }
}

void ItemRanks::endCircles() {
    for (auto& [id, place] : _ranks) {
        int steps = 0;
        for (int source = place.sourceID; source > 0 && steps <= MOST_RANKS; ++steps) {
            const auto found = _ranks.find(source);
            source = found == _ranks.end() ? 0 : found->second.sourceID;
        }
        if (steps <= MOST_RANKS)
            continue;
        // Clearing this one source opens the circle, so its other members, checked later, come to
        // an end. Without that, ItemRef::originSource() would never return.
        warn("Item " + std::to_string(id) + " borrows its looks from itself");
        place.sourceID = 0;
    }
}
