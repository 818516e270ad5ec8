// The item shop: a first tab with promotions and sales, a tab for each group of wares, and how many a purchase buys.
#pragma once

#include "model/fernwick/AnalyticsNames.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/shop/ShopFrame.h"

class ItemRef;
class ShopPanel;

class ShopWindow : public ShopFrame, public ShopEconomyContext {
public:
    ShopWindow();

private:
    void onShown();
    void checkTutorial(bool scrolling);
    ShopPanel* panel(int index) const;
};
