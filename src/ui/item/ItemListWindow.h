// A grid of item stacks: what the player has just received, may look at, or may choose from. See ItemOpeners.h.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemGrid.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemOpeners.h"

// With `select` it sends Event::SELECT at each choice, and stays open.
class ItemListWindow : public GameSpriteWindow {
public:
    // From this many stacks on, the window is large.
    static constexpr int RESIZE_LIMIT = 10;

    explicit ItemListWindow(const ItemDatas& items, const ItemListOptions& options = {});

    const Ref<ItemRef>& selectedItem() const { return _selectedItem; }
    // Lowers the item's tile in a list of received items. Returns whether there was one. See deductFromItemList().
    bool removeItem(const ItemData& spent);

private:
    ListView& placeTiles(int count);
    void addTile(const ItemData& stack);
    void select(const Ref<ItemRef>& item);
    void checkTutorial();
    bool pointAt(int step, ItemIcon* tile, bool dimmed = true);
    void onAd();
    void claimAdReward();

    const ItemDatas _items;
    const ItemListOptions _options;
    // Up to three tiles are twice as large.
    const bool _few;
    ItemIcon::Tiles _tiles;
    Ref<ItemRef> _selectedItem;

    ListView& list;
};
