#include "ui/item/ItemSearchWindow.h"

#include "model/language/LanguageLink.h"
#include "runtime/text/Utf.h"

namespace {

// A stack of fish, bait or bobbers implies that its book has rows.
std::vector<ItemFilter> getSearchFilters(const ItemDatas& items) {
    std::vector<ItemFilter> filters{{}};
    for (int type = ItemRef::ITEM_TYPE_EQUIPMENT; type < ItemRef::ITEM_TYPE_COUNT; ++type) {
        const bool present = std::ranges::any_of(
            items, [type](const ItemData& stack) { return stack.itemRef && stack.itemRef->itemType == type; });
        if (present && type == ItemRef::ITEM_TYPE_EQUIPMENT)
            ItemFilter::addEquipment(filters);
        else if (present && type != ItemRef::ITEM_TYPE_SERVICE)
            filters.push_back({type});
    }
    return filters;
}

}  // namespace

ItemSearchWindow::ItemSearchWindow(const ItemDatas& items, const ItemSearchOptions& options)
    : GameSpriteWindow("item/ItemSearchWindow"),
      _options(options),
      _filters(getSearchFilters(items)),
      dropdown(place("dropdown", make<Dropdown>(lang::UI_ITEMS(), ItemFilter::toOptions(_filters)))) {
    showText("nameTxt", options.name.empty() ? lang::UI_ITEMS() : options.name);
    for (auto stack = items.rbegin(); stack != items.rend(); ++stack)
        if (stack->itemRef)
            _entries.push_back({*stack, std::ranges::count(options.selectedItems, stack->itemRef) > 0});
    searchTxt.addEventListener(Event::CHANGE, this, &ItemSearchWindow::update);
    dropdown.addEventListener(Event::CHANGE, this, &ItemSearchWindow::update);
    listenForClose();
    update();
}

std::vector<Ref<ItemRef>> ItemSearchWindow::getSelectedItems() const {
    std::vector<Ref<ItemRef>> items;
    for (const Entry& entry : _entries)
        if (entry.marked)
            items.push_back(entry.stack.itemRef);
    return items;
}

void ItemSearchWindow::update() {
    const ItemFilter& filter = _filters[dropdown.selectedIndex()];
    const std::string search = toLower(searchTxt.text());
    std::vector<Entry*> shown;
    for (Entry& entry : _entries)
        if (const ItemRef& item = *entry.stack.itemRef;
            filter.matches(item) && (search.empty() || toLower(item.name()).find(search) != std::string::npos))
            shown.push_back(&entry);
    list.setRows(shown, [this](Entry* entry) { return tileOf(*entry); });
}

Ref<ItemIcon> ItemSearchWindow::tileOf(Entry& entry) {
    if (!entry.tile) {
        entry.tile = make<ItemIcon>(entry.stack.itemRef, -1, ItemIconOptions{.clickable = true});
        entry.tile->setQty(entry.stack.qty, _options.showQty, true);
        entry.tile->setItemTooltipType(ItemTooltip::TYPE_SELECT);
        entry.tile->on(ItemEvent::ITEM_SELECT, this, [this, &entry] { pick(entry); });
        showMark(entry);
    }
    return entry.tile;
}

void ItemSearchWindow::showMark(const Entry& entry) const {
    _options.showLock ? entry.tile->setLocked(entry.marked) : entry.tile->setSelected(entry.marked);
}

void ItemSearchWindow::pick(Entry& entry) {
    _changed = true;
    if (_options.closeOnSelect) {
        _selectedItem = entry.stack.itemRef;
        return dispatchEvent(Event::SELECT);
    }
    entry.marked = !entry.marked;
    showMark(entry);
}
