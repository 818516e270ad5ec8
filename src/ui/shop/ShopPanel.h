// One tab of the shop: a grid of wares. The first tab begins with the promotions and the changing offer.
#pragma once

#include "model/shop/ShopTabRef.h"
#include "ui/utility/ListView.h"

class ShopPanel : public GameSprite {
public:
    // Shows a tab of the shop; null for the first one, which has the promotions and sales.
    explicit ShopPanel(const Ref<ShopTabRef>& tabRef);

    // Also adds and removes what a sale has brought or taken along.
    void update() override;
    // Lets the guide point at the item that the tutorial buys.
    void checkTutorial();

private:
    class Row;

    void createTiles();
    void scrollTo(const DisplayObject& tile);

    const Ref<ShopTabRef> _tabRef;
    std::vector<Ref<ItemRef>> _sales;
    std::vector<Ref<GameSprite>> _tiles;
    ListView& list = placeList({});
};
