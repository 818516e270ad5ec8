/*
 * Builds the fishing shop with a panel for each tab of the shop book and keeps the player's
 * currency in sight. An update of the window refreshes the frame and then the balance.
 */
#include "ui/fishing/FishingShopWindow.h"

#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/fishing/FishingShopBook.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/fishing/FishingShopItemTile.h"
#include "ui/game/GameSprite.h"
#include "ui/utility/ListView.h"

namespace {

class FishingShopPanel : public GameSprite {
public:
    explicit FishingShopPanel(const FishingShopTabRef& tab) : GameSprite("shop/ShopPanel") {
        list.setRows(tab.items, make<FishingShopItemTile, const FishingShopItemRef&>);
    }

    void update() override {
        // Prices and amounts depend on the chosen quantity, so the tiles already made must work
        // them out again.
        std::ranges::for_each(list.madeTiles<FishingShopItemTile>(), &FishingShopItemTile::update);
    }

private:
    ListView& list = placeList({.rowHeight = 78, .columnWidth = 214});
};

}  // namespace

FishingShopWindow::FishingShopWindow() : ShopFrame("fishing/FishingShopWindow") {
    std::vector<std::string> names;
    for (const FishingShopTabRef& tab : FishingShopBook::tabs())
        names.push_back(tab.name);
    // Names and panels share the order of the book's tabs, so the index fits both.
    createTabs(names, [](int index) { return make<FishingShopPanel>(FishingShopBook::tabs()[index]); });
    // An empty book has no tab to select.
    if (!names.empty())
        setTab();
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &FishingShopWindow::update);
    FishingShopWindow::update();
}

void FishingShopWindow::update() {
    ShopFrame::update();
    const Ref<ItemRef>& currency = VariableBook::fishingShopItem();
    // Without a currency item the balance reads 0.
    showText("currencyTxt", Util::numberFormat(currency ? me().getItemQty(*currency) : 0, false));
}
