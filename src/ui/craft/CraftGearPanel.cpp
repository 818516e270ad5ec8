/*
 * Fills a grid with equipment to upgrade or reforge, depending on the work given at construction.
 * Search text, dropdown and bag changes all lead to rebuild(), which takes filtered and sorted
 * rows from getStacks() and makes the icons. checkTutorial() later reads the notify mark and the
 * comparison that rebuild() has put on those icons.
 */
#include "ui/craft/CraftGearPanel.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Random.h"
#include "runtime/text/TextField.h"
#include "runtime/text/Utf.h"
#include "ui/craft/CraftActions.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"
#include "ui/tutorial/Tutorial.h"

namespace {

std::vector<ItemFilter> getGearFilters() {
    // The empty filter comes first, so index 0 means no restriction; rebuild() relies on that when
    // it tests for an index above 0.
    std::vector<ItemFilter> filters{{}};
    for (int kind = 1; kind <= EquipmentRef::EQUIPMENT_TYPE_COUNT; ++kind)
        filters.push_back({ItemRef::ITEM_TYPE_EQUIPMENT, kind});
    return filters;
}

}  // namespace

CraftGearPanel::CraftGearPanel(Work work)
    : GameSprite("craft/CraftGearPanel"),
      _work(work),
      _filters(getGearFilters()),
      dropdown(place("dropdown", make<Dropdown>(lang::UI_ITEMS(), ItemFilter::toOptions(_filters)))) {
    showText("nameTxt", work == UPGRADE ? lang::UI_SELECT_UPGRADE_ITEMS() : lang::UI_SELECT_REFORGE_ITEMS());
    searchTxt.addEventListener(Event::CHANGE, this, &CraftGearPanel::rebuild);
    dropdown.addEventListener(Event::CHANGE, this, &CraftGearPanel::rebuild);
    followBag(this, [this] { rebuild(); });
    rebuild();
}

ItemDatas CraftGearPanel::getStacks() const {
    const ItemFilter& filter = _filters[dropdown.selectedIndex()];
    const std::string search = toLower(searchTxt.text());
    ItemDatas stacks = _work == UPGRADE ? me().inventory->getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT)
                                        : me().inventory->getReforgableItems();
    std::erase_if(stacks, [&](const ItemData& stack) {
        const ItemRef& item = *stack.itemRef;
        // The type test matters for reforging, whose source isn't limited to equipment by this
        // call; the cast in the sort below depends on it. An empty search is found at position 0
        // in any name and so removes nothing.
        return item.itemType != ItemRef::ITEM_TYPE_EQUIPMENT || (_work == UPGRADE && item.upgrades.empty()) ||
               !filter.matches(item) || me().getItemLocked(item) ||
               toLower(item.name()).find(search) == std::string::npos;
    });
    std::ranges::sort(stacks, std::greater(), [](const ItemData& stack) {
        const auto& piece = static_cast<const EquipmentRef&>(*stack.itemRef);
        // Compared from left to right: rarity 4 comes before rarity 3 whatever the totals, and the
        // id settles full ties so that the order is stable between rebuilds.
        return std::tuple(piece.rarity(), piece.total(), piece.tier(), piece.id);
    });
    return stacks;
}

void CraftGearPanel::rebuild() {
    const bool filtered = !searchTxt.text().empty() || dropdown.selectedIndex() > 0;
    // An active search or filter gets the general text, since the player may well own suitable
    // items that are just filtered out.
    list.setEmptyText(filtered           ? "ui_no_items"_text()
                      : _work == UPGRADE ? lang::UI_NO_UPGRADE_ITEMS()
                                         : lang::UI_NO_REFORGE_ITEMS());
    // The kind of work is captured as a value, so the tile maker needs nothing from the panel when
    // the list calls it.
    list.setRows(getStacks(), [upgrade = _work == UPGRADE](const ItemData& stack) {
        const auto tile = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true});
        tile->setItemTooltipType(upgrade ? ItemTooltip::TYPE_UPGRADE : ItemTooltip::TYPE_REFORGE);
        tile->showComparison();
        tile->setNotify(upgrade && stack.itemRef->canUpgrade());
        return tile;
    });
}

// Considers just the icons the list has made so far. The notify mark is set for upgrades alone, so
// a reforge panel yields no candidates.
void CraftGearPanel::checkTutorial() {
    std::vector<ItemIcon*> tiles = list.madeTiles<ItemIcon>();
    std::erase_if(tiles, [](const ItemIcon* tile) {
        return !tile->visible() || !tile->getNotify() || tile->getComparison() != ItemCompareWidget::COMPARE_EQUIPPED;
    });
    if (tiles.empty())
        return;
    // The upper bound is the last index, so three candidates draw from 0 to 2.
    ItemIcon* tile = tiles[Util::randomInt(0, int(tiles.size()) - 1)];
    Tutorial::showStep(Tutorial::CRAFT_UPGRADE_ICON,
                       {.object = tile, .arrow = Tutorial::UP, .tween = true, .trigger = tile});
}
