// Gives items to a player and takes items away, in one request. A quantity below 0 is a removal.
#pragma once

#include "model/language/LanguageLink.h"
#include "ui/admin/AdminToolWindow.h"
#include "ui/admin/ItemAdjustTile.h"
#include "ui/utility/ListView.h"

class AdminCharacterItemsWindow : public AdminToolWindow {
public:
    explicit AdminCharacterItemsWindow(int charID);

    void update() override;

private:
    std::vector<Ref<ItemRef>> getRowItems() const;
    void onAdd();
    // Rows that stay keep their places and quantities.
    void setRowItems(const std::vector<Ref<ItemRef>>& items);
    void addRow(const Ref<ItemRef>& item);
    void onSend();

    const int _charID;
    std::vector<Ref<ItemAdjustTile>> _tiles;

    ListView& list = placeList({.rowHeight = 62, .empty = lang::UI_NONE()});
};
