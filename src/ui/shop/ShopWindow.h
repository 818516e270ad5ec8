// The item shop: a first tab with promotions and sales, a tab for each group of wares, and how many a purchase buys.
#pragma once

#include "model/date/Deadline.h"
#include "model/fernwick/AnalyticsNames.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Tabs.h"

class ItemRef;
class ShopPanel;

class ShopWindow : public GameSpriteWindow, public ShopEconomyContext {
public:
    ShopWindow();

    // How many of an item a tile sells: the quantity chosen in the shop that it stands in, if the item allows one.
    static int getQty(const DisplayObject& tile, const ItemRef& item);
    void setTab(int index = 0) { _tabs->select(index); }
    // Refreshes the prices of all tiles.
    void update() override;

private:
    void createTabs();
    void createDropdown();
    void awaitSaleChange();
    void onShown();
    void checkTutorial(bool scrolling);
    ShopPanel* panel(int index) const;

    Ref<Tabs> _tabs;
    Dropdown* _dropdown = nullptr;
    const Ref<Deadline> _saleChange = make<Deadline>();
};
