// What shops share: a row of tabs with a panel each, and the choice of how many a purchase buys.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Tabs.h"

class Dropdown;
class ItemRef;

class ShopFrame : public GameSpriteWindow {
public:
    // How many of an item a tile sells: the quantity chosen in the shop that it stands in, if the item allows one.
    static int getQty(const DisplayObject& tile, const ItemRef& item);

    void setTab(int index = 0) { _tabs->select(index); }
    // Refreshes the prices of all tiles.
    void update() override;

protected:
    // The layout has the places "tabs", "quantity" and "panel".
    explicit ShopFrame(const std::string& layout);
    // `makePanel` gets the index of the tab.
    void createTabs(const std::vector<std::string>& names, const std::function<Ref<GameScreen>(int)>& makePanel);

    Ref<Tabs> _tabs;

private:
    Dropdown* _dropdown = nullptr;
};
