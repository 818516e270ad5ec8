/*
 * Builds the tiles of one shop tab and packs them into the rows of a scrolling list. createTiles()
 * collects them in _tiles in the order of display, and update() and checkTutorial() then work on
 * that same list. On the first tab, update() starts over with createTiles() when the sale items
 * differ from those kept in _sales.
 */
#include "ui/shop/ShopPanel.h"

#include "model/shop/ShopBook.h"
#include "model/variable/VariableBook.h"
#include "ui/item/ItemTooltip.h"
#include "ui/promo/Carousel.h"
#include "ui/shop/ShopPromoObject.h"
#include "ui/shop/ShopRotationTile.h"
#include "ui/tutorial/Tutorial.h"

// Tiles side by side. Those of items get their icons when the row is first seen.
class ShopPanel::Row : public GameSpriteContainer {
public:
    void add(const Ref<GameSprite>& tile) {
        // A box may begin beside the tile's origin, so that offset is taken off. With 200 already
        // filled and a box from x = -5, the tile goes to x = 205 and its left edge lands on 200.
        tile->setX(_width - tile->box().x);
        tile->setY(-tile->box().y);
        _width += tile->box().width;
        setBox(Rectangle{0, 0, _width, tile->box().height});
        addChild(tile);
    }
    void loadAssets() override {
        for (const Ref<DisplayObject>& child : childrenNow())
            if (auto* tile = dynamic_cast<ShopItemTile*>(child.get()))
                tile->loadAssets();
    }

private:
    double _width = 0;
};

namespace {

Ref<Carousel> makeShopPromos() {
    auto carousel = make<Carousel>(CarouselOptions{.layout = "shop/ShopPromoTile",
                                                   .turnSeconds = VariableBook::shopPromoScrollDuration(),
                                                   .autoMilliseconds = VariableBook::shopPromoScrollDelay()});
    carousel->setPages(ShopBook::getActivePromos(),
                       [](const Ref<ShopPromoRef>& promo, Point size) { return make<ShopPromoObject>(promo, size); });
    return carousel;
}

}  // namespace

ShopPanel::ShopPanel(const Ref<ShopTabRef>& tabRef) : GameSprite("shop/ShopPanel"), _tabRef(tabRef) {
    createTiles();
}

void ShopPanel::createTiles() {
    _tiles.clear();
    _sales = ShopBook::getSaleItems();
    if (!_tabRef)
        _tiles = {makeShopPromos(), make<ShopRotationTile>()};
    // A ware that cannot be purchased still gets a tile if it has the advert flag.
    for (const Ref<ItemRef>& item : _tabRef ? _tabRef->items : _sales)
        if (item->getPurchasable() || getShopAdFlag(*item))
            _tiles.push_back(make<ShopItemTile>(item));
    std::vector<Ref<Row>> rows;
    for (const Ref<GameSprite>& tile : _tiles) {
        // In a list 500 wide, tiles of 150 stand three to a row, since a fourth would need 600. A
        // tile wider than the list gets a row to itself.
        if (rows.empty() || rows.back()->box().width + tile->box().width > list.width())
            rows.push_back(make<Row>());
        rows.back()->add(tile);
    }
    list.stackTiles(rows);
    list.scrollToTop();
}

void ShopPanel::update() {
    // Building anew also scrolls to the top, so it is done only when the sale items have changed.
    if (!_tabRef && _sales != ShopBook::getSaleItems())
        createTiles();
    for (const Ref<GameSprite>& tile : _tiles)
        tile->update();
}

// Scrolls down no further than it takes to show the whole tile.
void ShopPanel::scrollTo(const DisplayObject& tile) {
    // A tile that is off the stage counts as not shown. One whose lower edge is at 650 in a list
    // 600 high makes the loop go on, row by row, until the edge is at 600 or less or the rows run
    // out.
    const auto shown = [&] { return tile.stage() && tile.boundsIn(list).bottom() <= list.height(); };
    for (int row = 1; row < list.count() && !shown(); ++row)
        list.scrollToTile(row);
}

void ShopPanel::checkTutorial() {
    for (const Ref<GameSprite>& each : _tiles) {
        auto* tile = dynamic_cast<ShopItemTile*>(each.get());
        // Empty cards are passed over first, because a null item would match a null tutorial item.
        // The rotation tile is a ShopItemTile too and comes before the wares, so it is the one
        // chosen if it offers the item.
        if (!tile || !tile->itemRef() || tile->itemRef() != VariableBook::tutorialShopItem())
            continue;
        scrollTo(*tile);
        // The spotlight ends before the tile hears the tap, so that its tooltip can show the next step.
        Tutorial::showStep(Tutorial::SHOP_ITEM_TILE,
                           {.object = tile, .arrow = Tutorial::DOWN, .tween = true, .trigger = tile, .save = false});
        return;
    }
}
