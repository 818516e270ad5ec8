/*
 * Collects item adjustments and sends them as one request. _tiles holds the whole state: the
 * chooser's selection is merged into it, a tile's Event::SELECT takes that tile out, and onSend
 * reads the quantities from it. Whatever changes _tiles has to call update(), which redraws the
 * list and enables the send button only when there are rows.
 */
#include "ui/admin/AdminCharacterItemsWindow.h"

#include "dalcs/AdminDALC.h"
#include "ui/admin/AdminCharacterWindow.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemSearchWindow.h"

AdminCharacterItemsWindow::AdminCharacterItemsWindow(int charID)
    : AdminToolWindow("admin/AdminCharacterItemsWindow"),
      _charID(charID) {
    onPress("addBtn", &AdminCharacterItemsWindow::onAdd);
    onPress("sendBtn", &AdminCharacterItemsWindow::onSend);
    update();
}

void AdminCharacterItemsWindow::update() {
    list.setTiles(_tiles);
    list.scrollToTop();
    Util::setObjectEnabled(&part<DisplayObject>("sendBtn"), !_tiles.empty());
}

std::vector<Ref<ItemRef>> AdminCharacterItemsWindow::getRowItems() const {
    std::vector<Ref<ItemRef>> items;
    for (const Ref<ItemAdjustTile>& tile : _tiles)
        items.push_back(tile->itemRef());
    return items;
}

void AdminCharacterItemsWindow::onAdd() {
    // The chooser opens with the present rows selected, so deselecting an item there removes its
    // row. The selection is read once, when the chooser closes.
    ItemSearchWindow* chooser = openChild<ItemSearchWindow>(
        getCatalogue(), ItemSearchOptions{.showQty = false, .closeOnSelect = false, .selectedItems = getRowItems()});
    chooser->on(Event::CLOSE, this, [=, this] { setRowItems(chooser->getSelectedItems()); });
}

void AdminCharacterItemsWindow::setRowItems(const std::vector<Ref<ItemRef>>& items) {
    const std::vector<Ref<ItemRef>> before = getRowItems();
    // With rows A and B and a selection of B and C, A goes, B keeps its tile and quantity, and C
    // is added.
    std::erase_if(_tiles, [&](const Ref<ItemAdjustTile>& tile) { return !std::ranges::count(items, tile->itemRef()); });
    for (const Ref<ItemRef>& item : items)
        if (!std::ranges::count(before, item))
            addRow(item);
    update();
}

void AdminCharacterItemsWindow::addRow(const Ref<ItemRef>& item) {
    // The listener holds a plain pointer, because a Ref would make the tile keep itself alive.
    ItemAdjustTile* tile = _tiles.emplace_back(make<ItemAdjustTile>(item)).get();
    tile->on(Event::SELECT, this, [=, this] {
        std::erase(_tiles, tile);
        update();
    });
}

void AdminCharacterItemsWindow::onSend() {
    ItemDatas added, removed;
    // The sign picks the list and only the size is sent: -3 becomes 3 in `removed`.
    for (const Ref<ItemAdjustTile>& tile : _tiles)
        (tile->qty() < 0 ? removed : added).emplace_back(tile->itemRef(), std::abs(tile->qty()));
    send(AdminDALC::doCharacterAdjustItems(_charID, added, removed), [this](const Message&) {
        reloadRecord<AdminCharacterWindow>();
        scrollOut();
    });
}
