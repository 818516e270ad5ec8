/*
 * Shows the player's stacks that pass the chosen filter, sorted, as tiles in a grid. A change of
 * filter, bag or equipment ends in update(), which rebuilds the grid only if the sequence of items
 * differs, and otherwise refreshes the tiles in place. Tiles are made on demand by tileOf() and
 * kept by item, so they survive a change of filter.
 */
#include "ui/character/CharacterInventoryPanel.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/enchant/EnchantBook.h"
#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/mount/MountBook.h"
#include "model/utility/SaveState.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// The remembered filter is a position in this list, so inserting an entry changes what the later
// positions mean. The first entry sets no type and is the default.
std::vector<ItemFilter> getBagFilters() {
    std::vector<ItemFilter> filters{
        {}, {ItemRef::ITEM_TYPE_CONSUMABLE}, {ItemRef::ITEM_TYPE_MATERIAL}, {ItemRef::ITEM_TYPE_RUNE}};
    if (EnchantBook::size() > 0)
        filters.push_back({ItemRef::ITEM_TYPE_ENCHANT});
    if (MountBook::size() > 0)
        filters.push_back({ItemRef::ITEM_TYPE_MOUNT});
    ItemFilter::addEquipment(filters);
    return filters;
}

// By type, and within it the strongest, rarest and newest first. The keys are worked out once for each stack.
ItemDatas getBagStacks(const ItemFilter& filter) {
    // The pointers lead into the inventory, which must not change until the stacks are copied out
    // below.
    std::vector<std::pair<std::array<int, 4>, const ItemData*>> keyed;
    for (const ItemData& stack : me().inventory->items()) {
        const ItemRef& item = *stack.itemRef;
        if (stack.qty <= 0 || !item.isViewable() || !filter.matches(item))
            continue;
        // Only equipment may be cast to EquipmentRef. Other items get 0, so rarity and then id
        // decide among them.
        const int total =
            item.itemType == ItemRef::ITEM_TYPE_EQUIPMENT ? static_cast<const EquipmentRef&>(item).total() : 0;
        // The sort is descending and compares the keys from left to right. The type is negated so
        // that lower types come first: types 1 and 2 become -1 and -2, and -1 is the greater.
        keyed.push_back({{-item.itemType, total, item.rarity(), item.id}, &stack});
    }
    std::sort(keyed.begin(), keyed.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
    ItemDatas stacks;
    stacks.reserve(keyed.size());
    for (const auto& [key, stack] : keyed)
        stacks.push_back(*stack);
    return stacks;
}

}  // namespace

CharacterInventoryPanel::CharacterInventoryPanel()
    : GameSprite("character/CharacterInventoryPanel"),
      _filters(getBagFilters()),
      dropdown(place("dropdown", make<Dropdown>(lang::UI_ITEMS(), ItemFilter::toOptions(_filters)))) {
    // With four filters a saved 3 is restored, but a 4 is ignored. This comes before the listener
    // is added, so that restoring a choice cannot save it again.
    if (const int saved = saveState().getDropdownIndexInventory(me().id()); saved > 0 && saved < int(_filters.size()))
        dropdown.setSelectedIndex(saved);
    dropdown.addEventListener(Event::CHANGE, this, &CharacterInventoryPanel::onFilter);
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &CharacterInventoryPanel::update);
    me().equipment->addEventListener(Event::CHANGE, this, &CharacterInventoryPanel::update);
    update();
}

void CharacterInventoryPanel::onFilter() {
    saveState().setDropdownIndexInventory(me().id(), dropdown.selectedIndex());
    update();
}

// While the order stays, the tiles stay on the stage: a phone's open tooltip would close with its tile.
void CharacterInventoryPanel::update() {
    // Puts the new stacks in place and keeps the old ones for the comparison.
    const ItemDatas before = std::exchange(_shown, getBagStacks(_filters[dropdown.selectedIndex()]));
    // Only the items are compared, not their quantities: a stack that falls from 5 to 4 keeps the
    // grid, one that is used up rebuilds it.
    if (_shown.empty() || !std::ranges::equal(before, _shown, {}, &ItemData::itemRef, &ItemData::itemRef))
        return list.setCount(int(_shown.size()), [this](int index) { return tileOf(_shown[index]); });
    // Items without a tile are skipped, as the grid's callback makes theirs when it is needed.
    for (const ItemData& stack : _shown)
        if (_tiles.contains(stack.itemRef.get()))
            tileOf(stack);
}

Ref<ItemIcon> CharacterInventoryPanel::tileOf(const ItemData& stack) {
    // A new item gets a null entry here, which is filled at once.
    Ref<ItemIcon>& tile = _tiles[stack.itemRef.get()];
    if (!tile)
        tile = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true});
    tile->setQty(stack.qty);
    tile->showComparison();
    tile->setItemTooltipType(getItemTooltipType(*stack.itemRef, true));
    return tile;
}

void CharacterInventoryPanel::checkTutorial() {
    // The step is due only after the one for the tile and until it has been shown itself.
    if (!Tutorial::getState(Tutorial::INVENTORY_UPGRADE_TILE) || Tutorial::getState(Tutorial::INVENTORY_UPGRADE_ICON))
        return;
    // The arrow needs a tile that exists and is visible; otherwise the step is left for a later
    // call.
    const auto found = _tiles.find(me().getUpgradeEquipment().get());
    if (found != _tiles.end() && found->second->visible())
        Tutorial::showStep(Tutorial::INVENTORY_UPGRADE_ICON,
                           {.object = found->second.get(), .arrow = Tutorial::DOWN, .shadow = false});
}
