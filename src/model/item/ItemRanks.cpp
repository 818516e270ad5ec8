#include "model/item/ItemRanks.h"

#include <unordered_set>

#include "runtime/platform/Log.h"

namespace {

// Whatever the tables say, no upgrade is further from its first item than that.
constexpr int MOST_RANKS = 100;

}  // namespace

void ItemRanks::set(const std::vector<Ref<ItemRef>>& items) {
    std::unordered_set<const ItemRef*> upgraded;
    for (const Ref<ItemRef>& item : items)
        if (item)
            for (const ItemUpgradeRef& upgrade : item->upgrades)
                upgraded.insert(upgrade.itemRef().get());
    for (const Ref<ItemRef>& item : items) {
        if (!item || item->upgrades.empty() || upgraded.contains(item.get()))
            continue;
        item->_ranks = countRanks(item);
        setUpgrades(*item, item->_ranks);
    }
    // Some rows name their source themselves.
    for (const Ref<ItemRef>& item : items) {
        int steps = 0;
        for (Ref<ItemRef> source = item; source && steps <= MOST_RANKS; source = source->assetsSource())
            ++steps;
        if (steps <= MOST_RANKS)
            continue;
        warn("Item " + std::to_string(item->id) + " borrows its looks from itself");
        item->_assetsSourceID = 0;
    }
}

int ItemRanks::countRanks(const Ref<ItemRef>& base) {
    int ranks = 0;
    for (Ref<ItemRef> item = base; item && !item->upgrades.empty() && ranks < MOST_RANKS; ++ranks)
        item = item->upgrades.front().itemRef();
    return ranks;
}

void ItemRanks::setUpgrades(const ItemRef& item, int ranks) {
    for (const ItemUpgradeRef& upgrade : item.upgrades) {
        const Ref<ItemRef> next = upgrade.itemRef();
        if (!next || next->_rank > 0 || item._rank >= MOST_RANKS)
            continue;
        next->_rank = item._rank + 1;
        next->_ranks = ranks;
        if (next->_assetsSourceID <= 0)
            next->_assetsSourceID = item.id;
        setUpgrades(*next, ranks);
    }
}
