/*
 * Makes a tile for each cost and spaces the tiles to suit the width of its place.
 */
#include "ui/craft/CostRow.h"

CostRow::CostRow(const ItemDatas& costs, bool locked, double multiplier) {
    constexpr int WIDE_TILES = 3;
    const auto layout = costs.size() > WIDE_TILES ? ItemCraftTile::NARROW : ItemCraftTile::WIDE;
    for (const ItemData& cost : costs)
        _tiles.push_back(addChild(make<ItemCraftTile>(cost, locked, multiplier, layout)));
}

void CostRow::fitPlace(Point size) {
    double x = 0;
    for (ItemCraftTile* tile : _tiles) {
        tile->setX(x);
        // Five tiles in a width of 300 advance by at most 60: a tile 80 wide is overlapped by 20,
        // while one 50 wide advances by 50.
        x += std::min(tile->box().width, std::floor(size.x / double(_tiles.size())));
    }
}

void CostRow::update() {
    for (ItemCraftTile* tile : _tiles)
        tile->update();
}
