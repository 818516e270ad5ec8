// A long grid of items with a search field and a filter, for picking one or marking several.
#pragma once

#include "ui/dropdown/Dropdown.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemFilter.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"

struct ItemSearchOptions {
    // The title, as HTML; "Items" if empty.
    std::string name = {};
    // Also writes quantities of 0 and 1.
    bool showQty = true;
    // A pick sends Event::SELECT, and the caller closes the window. Otherwise a pick toggles the tile's mark.
    bool closeOnSelect = true;
    // Marked from the start.
    std::vector<Ref<ItemRef>> selectedItems = {};
    // The mark is a lock.
    bool showLock = false;
};

class ItemSearchWindow : public GameSpriteWindow {
public:
    // The last stack is shown first.
    explicit ItemSearchWindow(const ItemDatas& items, const ItemSearchOptions& options = {});

    // Returns the marked items, whether the filter shows them or not.
    std::vector<Ref<ItemRef>> getSelectedItems() const;
    const Ref<ItemRef>& selectedItem() const { return _selectedItem; }
    // Whether anything has been picked.
    bool changed() const { return _changed; }

    void update() override;

private:
    struct Entry {
        ItemData stack;
        bool marked;
        // Made when it is first seen.
        Ref<ItemIcon> tile = {};
    };

    Ref<ItemIcon> tileOf(Entry& entry);
    void showMark(const Entry& entry) const;
    void pick(Entry& entry);

    const ItemSearchOptions _options;
    const std::vector<ItemFilter> _filters;
    std::vector<Entry> _entries;
    Ref<ItemRef> _selectedItem;
    bool _changed = false;

    TextField& searchTxt = part<TextField>("searchTxt");
    Dropdown& dropdown;
    ListView& list = addItemCells(placeList(itemGrid()));
};
