/*
 * Ties a drop-down to the rarities found in a set of items and hands out the items that match the
 * choice. One function supplies both the option texts and the table behind them, so the index of
 * an option finds its rarity.
 */
#include "ui/item/RarityFilter.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/CountText.h"

namespace {

std::vector<Ref<RarityRef>> getRaritiesOf(const RarityFilter::Items& items) {
    // The null in front stands for all items and takes index 0. The rest follow in the order of
    // the book.
    std::vector<Ref<RarityRef>> rarities{nullptr};
    for (const Ref<RarityRef>& rarity : RarityBook::rows())
        if (std::ranges::count(items, rarity, &ItemRef::rarityRef) > 0)
            rarities.push_back(rarity);
    return rarities;
}

std::vector<DropdownObject> getRarityOptions(const RarityFilter::Items& items, bool colored) {
    return makeOptions(getRaritiesOf(items), [colored](const Ref<RarityRef>& rarity) {
        return !rarity ? lang::UI_ALL() : colored ? rarity->coloredName() : rarity->name();
    });
}

}  // namespace

// The base class reads the parameter before it is moved. _rarities is then built from _items,
// which has to stay declared ahead of it.
RarityFilter::RarityFilter(Items items, bool colored)
    : Dropdown(lang::UI_RARITY(), getRarityOptions(items, colored)),
      _items(std::move(items)),
      _rarities(getRaritiesOf(_items)) {
    std::ranges::sort(_items, {}, [](const Ref<ItemRef>& item) { return std::pair(item->rarity(), item->id); });
}

RarityFilter::Items RarityFilter::shown() const {
    Items items = _items;
    if (const Ref<RarityRef>& rarity = _rarities[selectedIndex()])
        std::erase_if(items, [&rarity](const Ref<ItemRef>& item) { return item->rarityRef() != rarity; });
    return items;
}

std::string RarityFilter::getOwnedText() const {
    const Items items = shown();
    return formatCount(std::ranges::count_if(items, [](const Ref<ItemRef>& item) { return me().hasOwnedItem(*item); }),
                       std::ssize(items));
}
