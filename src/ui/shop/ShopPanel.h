// One tab of the shop: a grid of wares. The first tab begins with the promotions and the changing offer.
#pragma once

#include "model/shop/ShopTabRef.h"
#include "ui/utility/ListView.h"

class ShopPanel : public GameSprite {
public:
    // Null for the first tab.
    explicit ShopPanel(const Ref<ShopTabRef>& tabRef);

    // Lays the panel out anew, and scrolls to its top.
    void createTiles();
    void update() override;
    // Lets the guide point at the item that the tutorial buys.
    void checkTutorial();

private:
    class Row;

    void scrollTo(const DisplayObject& tile);

    const Ref<ShopTabRef> _tabRef;
    std::vector<Ref<GameSprite>> _tiles;
    ListView& list = placeList({});
};
